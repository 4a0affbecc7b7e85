namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The tutorial gives the player a character, once, and only one that the configuration names.</summary>
public sealed class TutorialAddCharacterToRosterCommand : ModelCommand
{
    const string AllowedCharactersKey = "TutorialAddCharacterToRosterCommand.AllowedCharacters";

    static readonly char[] Separators = [',', ';', ' ', '\t', '\r', '\n'];

    public TutorialAddCharacterToRosterCommand() { }

    public TutorialAddCharacterToRosterCommand(PlayerInventory inventory, string characterDefinitionId)
    {
        characterDefinitionId.ThrowIfNullOrEmpty(nameof(characterDefinitionId));
        Inventory = inventory.ToRef();
        CharacterDefinitionId = characterDefinitionId;
    }

    public ModelRef<PlayerInventory>? Inventory { get; set; }

    public string? CharacterDefinitionId { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = Inventory?.Ref ?? throw new InvalidOperationException("Player reference is null.");
        if (string.IsNullOrEmpty(CharacterDefinitionId))
            throw new InvalidOperationException("CharacterDefinitionId is null.");
        var allowed = context.GetConfigProvider().GetConfig<string>(AllowedCharactersKey).Split(Separators);
        if (!allowed.Contains(CharacterDefinitionId))
            throw new InvalidOperationException($"Character {CharacterDefinitionId} is not allowed.");

        if (!inventory.FindCharactersByDefinitionId(CharacterDefinitionId).Any())
        {
            var characters = context.ContentManager.GetCharacterUpgradeProvider();
            var definition = characters.GetDefinition(CharacterDefinitionId);
            var character = context.ModelService.Create<InventoryItem>();
            character.InitCharacterWithDefinition(definition, characters);
            inventory.AddCharacter(character);
        }
        inventory.SetupForAnalytics(context.AnalyticsManager);
    }
}
