namespace Corvel.Tutorial;

/// <summary>Waits on the hero's own page until the hero has reached a level.</summary>
public class WaitForCharacterLevel : ExpectedCommandStep
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] InventoryItemCollection _inventory = null!;
    [Inject] ICharacterUpgradeProvider _upgrades = null!;

    /// <summary>The hero whom the page shows.</summary>
    static InventoryItem? Shown => World.Find<CharacterDetailsViewController>()?.SelectedCharacter as InventoryItem;

    bool IsReached => Shown is { } hero && hero.Level >= ToNumber(Param1);

    public override async Task ExecuteAsync(CancellationToken token)
    {
        if (Shown?.DefinitionId != Param2)
            throw new InvalidOperationException($"Invalid character {Shown?.DefinitionId} selected in character details view. Should be: {Param2}");
        if (IsReached) return;
        var waiting = base.ExecuteAsync(token);
        await WaitAsync(() => waiting.IsCompleted || IsReached || FindObstacle() is not null, token);
        SetCommandExecuted();
        await waiting;
    }

    protected override string? FindObstacle() =>
        Shown?.CanLevelUp(_commandPipeline.ContentManager!, _inventory, _upgrades) is LevelUpValidationResult.Ok ? null : "the next level cannot be paid";

    protected override bool IsExpected(IClientCommand command) => false;

    /// <summary>Some levels are asked about first, and whoever is asked may say no.</summary>
    protected override bool LeadsThere(IClientCommand command) => command is PressLevelUpButtonCommand or ConfirmKeyLevelUpCommand or ClosePopupCommand;
}
