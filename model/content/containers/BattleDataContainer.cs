/*
 * Holds two tables that, unlike those of the other containers, start as null: after the
 * parameterless constructor they stay null until a document supplies them, so readers must allow
 * for that.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The battle levels and their optional settings, as the document lists them.</summary>
[ContentTypeContainer("JsonBattleData", "Packages", false, "{ContentType}")]
public sealed class BattleDataContainer
{
    [JsonProperty(nameof(BattleLevelDefinition))]
    public ContentTable<BattleLevelDefinition>? BattleLevelDefinitions { get; private set; }

    /// <summary>
    /// The Ged prefix points to the record type, since the property has the same name.
    /// </summary>
    [JsonProperty(nameof(Ged.BattleLevelOptionalConfigurations))]
    public ContentTable<BattleLevelOptionalConfigurations>? BattleLevelOptionalConfigurations { get; private set; }

    public BattleDataContainer()
    {
    }

    public BattleDataContainer(
        List<BattleLevelDefinition> battleLevelDefinitions,
        List<BattleLevelOptionalConfigurations> battleLevelOptionalConfigurations)
    {
        // Both lists are wrapped, not copied, so later changes to them show in the tables.
        BattleLevelDefinitions = new(battleLevelDefinitions);
        BattleLevelOptionalConfigurations = new(battleLevelOptionalConfigurations);
    }
}
