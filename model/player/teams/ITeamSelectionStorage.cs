namespace Corvel.Model;

/// <summary>The player's battle teams, one for each mode, lab and campaign.</summary>
public interface ITeamSelectionStorage : IModel
{
    bool HasBattleTeam(string gameModeKey);

    BattleTeamSelectionModel GetBattleTeam(string gameModeKey);

    bool IsCharacterInAnyBattleTeam(ICharacterItem character);

    /// <summary>Looks only at teams of exactly that scope.</summary>
    bool IsCharacterInBattleTeamWithScope(ICharacterItem character, InventoryItemScope scope);

    void RemoveFromAllBattleTeams(InventoryItem character);

    /// <summary>Begins a team with those of the story team whom the scope admits; false when there is one already.</summary>
    bool TryInitializeBattleTeam(ModelCommandContext context, InventoryItemScope teamScope, string gameModeKey);

    bool TryInitializeBattleTeam(BattleTeamSelectionModel battleTeam, string gameModeKey);

    bool TryDeleteBattleTeam(string gameModeKey, IModelManager modelManager);

    List<string> GetAllBattleTeamKeys();
}
