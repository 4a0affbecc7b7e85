namespace Corvel.Model;

/// <summary>The tutorial puts a character back to level 1, to show how it grows.</summary>
public sealed class TutorialResetCharacterCommand : ModelCommand
{
    public TutorialResetCharacterCommand() { }

    public TutorialResetCharacterCommand(PlayerInventory inventory, string definitionId)
    {
        definitionId.ThrowIfNullOrEmpty(nameof(definitionId));
        Inventory = inventory.ToRef();
        DefinitionId = definitionId;
    }

    public ModelRef<PlayerInventory>? Inventory { get; set; }

    public string? DefinitionId { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = Inventory?.Ref ?? throw new InvalidOperationException("Player reference is null.");
        if (string.IsNullOrEmpty(DefinitionId)) throw new InvalidOperationException("DefinitionId is null.");
        inventory.Entries.First(item => item.DefinitionId == DefinitionId)
            .ResetLevel(context.ContentManager.GetCharacterUpgradeProvider());
    }
}
