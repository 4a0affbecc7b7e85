namespace Corvel.Model.Battle;

/// <summary>Prepares a battle that a designer's tools may change before it is sent.</summary>
public interface IBattleSettingsOverrideableCommand
{
    /// <param name="isAbsolute">Replaces the offset that content gives instead of adding to it.</param>
    void OverrideLevelOffset(int offset, bool isAbsolute);

    /// <param name="isAbsolute">Replaces the offset that content gives instead of adding to it.</param>
    void OverrideRarityOffset(int offset, bool isAbsolute);

    void OverrideBattleLevel(string newBattleLevelId);

    void OverrideBattleLevel(BattleLevelDefinition newBattleLevel);
}
