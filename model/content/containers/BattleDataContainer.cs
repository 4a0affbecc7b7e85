namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The battle levels and their optional settings, as the document lists them.</summary>
[ContentTypeContainer("JsonBattleData", "Packages", false, "{ContentType}")]
public sealed class BattleDataContainer
{
    [JsonProperty(nameof(BattleLevelDefinition))]
    [GameDataEntryCollection(typeof(BattleLevelDefinition))]
    List<BattleLevelDefinition>? _battleLevelDefinitions;

    [JsonProperty(nameof(Ged.BattleLevelOptionalConfigurations))]
    [GameDataEntryCollection(typeof(BattleLevelOptionalConfigurations))]
    List<BattleLevelOptionalConfigurations>? _battleLevelOptionalConfigurations;

    public BattleDataContainer()
    {
    }

    public BattleDataContainer(
        List<BattleLevelDefinition> battleLevelDefinitions,
        List<BattleLevelOptionalConfigurations> battleLevelOptionalConfigurations)
    {
        _battleLevelDefinitions = battleLevelDefinitions;
        _battleLevelOptionalConfigurations = battleLevelOptionalConfigurations;
    }

    [JsonIgnore]
    public IReadOnlyList<BattleLevelDefinition>? BattleLevelDefinitions => _battleLevelDefinitions;

    [JsonIgnore]
    public IReadOnlyList<BattleLevelOptionalConfigurations>? BattleLevelOptionalConfigurations =>
        _battleLevelOptionalConfigurations;
}
