namespace Corvel.Model;

/// <summary>The tutorial puts one of the player's characters into the story team, if there is a place left.</summary>
public sealed class TutorialAddCharacterToTeamCommand : ModelCommand
{
    public TutorialAddCharacterToTeamCommand() { }

    public TutorialAddCharacterToTeamCommand(PlayerModel player, string characterDefinitionId)
    {
        characterDefinitionId.ThrowIfNullOrEmpty(nameof(characterDefinitionId));
        Player = player.ToRef();
        CharacterDefinitionId = characterDefinitionId;
    }

    public ModelRef<PlayerModel>? Player { get; set; }

    public string? CharacterDefinitionId { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var player = Player?.Ref ?? throw new InvalidOperationException("Player reference is null.");
        if (string.IsNullOrEmpty(CharacterDefinitionId))
            throw new InvalidOperationException("CharacterDefinitionId is null.");
        var character = player.MainInventory.FindCharactersByDefinitionId(CharacterDefinitionId).FirstOrDefault()
            ?? throw new InvalidOperationException(
                $"Couldn't find a character with the definition id {CharacterDefinitionId} in the player inventory.");
        player.TeamSelection.GetBattleTeam(BattleTeamKeys.StoryModeKey).AddItem(((InventoryItem)character).ToRef());
    }
}
