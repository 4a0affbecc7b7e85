/*
 * Supplies battle passes already joined with their milestones, either all of them, those available
 * at a given time, or one by id.
 */
namespace Corvel.Model.Ged.Abstraction;

/// <summary>Finds battle passes.</summary>
public interface IBattlepassDefinitionProvider
{
    IEnumerable<BattlepassData> GetAllBattlepasses();

    IEnumerable<BattlepassData> GetAllAvailableBattlepasses(IAvailabilityResolverModel availabilityResolver, long time);

    BattlepassData GetBattlepass(string battlepassId);
}
