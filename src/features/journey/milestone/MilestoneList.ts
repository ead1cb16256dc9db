import type { FeedObject } from "../../things/feedObjects.ts";
import { ObjectList } from "../../things/ObjectList.ts";
import { MilestoneClient, type MilestoneFilter } from "../MilestoneClient.ts";
import type { MilestoneModel } from "../records.ts";

/** Somebody's milestones in pages. */
export class MilestoneList extends ObjectList<MilestoneModel, number> {
  constructor(filter: MilestoneFilter) {
    super(MilestoneClient.getMilestoneList(filter));
    this.donateTargetId = filter.donateTargetId;
  }

  protected override objectOf(record: MilestoneModel): FeedObject {
    return { kind: "milestone", record };
  }
}
