/*
 * Tells a milestone's free reward from its premium one; the member names become part of the
 * reward's collection id.
 */
namespace Corvel.Model.Ged.Shop;

public enum BattlepassMilestoneRewardType
{
    Empty = 0,
    Free = 1,
    Premium = 2,
}
