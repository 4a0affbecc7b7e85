/*
 * Holds the settings of battle nodes and of nodes that add a hero in one object, read through two
 * interfaces. PortalMissionNodeBase hands it out only for the matching node type, and
 * PortalMissionNode clones it when a run takes a node over from content.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>What a battle or a node that adds a hero needs to know; each kind reads its own members.</summary>
public sealed class PortalMissionNodeSettings : IPortalBattleNodeSettings, IPortalAddCharacterNodeSettings
{
    [JsonProperty("LevelRange")]
    List<int>? _levelRange;

    public PortalMissionNodeSettings()
    {
    }

    public PortalMissionNodeSettings(PortalBattleType battleType, string battleLevelDefinition, List<string> relicTiers)
    {
        BattleType = battleType;
        BattleLevelDefinition = battleLevelDefinition;
        RelicTiers = relicTiers;
    }

    public PortalMissionNodeSettings(List<string> tiers, int minLevel, int maxLevel, int rarityOffset)
    {
        Tiers = tiers;
        _levelRange = [minLevel, maxLevel];
        RarityOffset = rarityOffset;
    }

    public string? BattleLevelDefinition { get; set; }

    public PortalBattleType BattleType { get; set; }

    public int EnemyDifficultOffset { get; set; }

    public string? BackgroundPrefab { get; set; }

    public string? MusicId { get; set; }

    public List<string>? RelicTiers { get; set; }

    public List<string>? Tiers { get; set; }

    /// <summary>
    /// Kept out of the JSON, since a battle node has no range and reading this would throw. The
    /// order in the list doesn't matter: [5, 3] gives 3 here and 5 as MaxLevel.
    /// </summary>
    [JsonIgnore]
    public int MinLevel => LevelRange.Min();

    [JsonIgnore]
    public int MaxLevel => LevelRange.Max();

    public int RarityOffset { get; set; }

    List<int> LevelRange => _levelRange is { Count: > 0 }
        ? _levelRange
        : throw new InvalidOperationException("A portal node that adds a hero has no level range.");

    public PortalMissionNodeSettings Clone()
    {
        // The memberwise copy still shares its lists with the source, so each list is copied after
        // it; a null list stays null.
        var clone = (PortalMissionNodeSettings)MemberwiseClone();
        clone.RelicTiers = RelicTiers?.ToList();
        clone.Tiers = Tiers?.ToList();
        clone._levelRange = _levelRange?.ToList();
        return clone;
    }
}
