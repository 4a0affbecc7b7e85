namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;

/// <summary>Finds battle levels and the settings of single missions.</summary>
public interface IBattleDataProvider
{
    IReadOnlyCollection<BattleLevelDefinition> BattleLevelDefinitions { get; }

    BattleLevelDefinition GetBattleLevelDefinition(string id);

    bool TryGetBattleLevelOptionalConfigurationsByMissionId(
        string missionId, [NotNullWhen(true)] out BattleLevelOptionalConfigurations? configurations);
}
