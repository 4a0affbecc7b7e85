namespace Corvel.Tutorial;

/// <summary>Waits until the player touches a certain hero.</summary>
public sealed class WaitForSelectCharacter : ExpectedCommandStep
{
    [Inject] PlayerModel _player = null!;

    protected override string? FindObstacle() =>
        _player.MainInventory.FindCharactersByDefinitionId(Param1).Any() ? null : $"the player has no {Param1}";

    protected override bool IsExpected(IClientCommand command) => SelectedBy(command)?.DefinitionId == Param1;

    static InventoryItem? SelectedBy(IClientCommand command) => command switch
    {
        SelectCharacterClientCommand select => select.Character,
        ChangeStateCommand change => change.Data as InventoryItem,
        _ => null,
    };
}
