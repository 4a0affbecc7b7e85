namespace Corvel.Model.Battle;

/// <summary>Prepares a battle that a designer's tools may change before it is sent.</summary>
public interface IBattleSettingsOverrideableCommand
{
    void OverrideBattleLevel(string newBattleLevelId);

    void OverrideBattleLevel(BattleLevelDefinition newBattleLevel);
}
