namespace Corvel.Model.Club.EnragedClubBoss;

/// <summary>Finds enraged bosses and when they can be fought.</summary>
public interface IEnragedClubBossProvider
{
    IReadOnlyDictionary<string, EnragedClubBossDefinition> EnragedClubBossDefinitions { get; }

    IReadOnlyDictionary<string, EnragedClubBossCycleDefinition> EnragedClubBossCycleDefinitions { get; }
}
