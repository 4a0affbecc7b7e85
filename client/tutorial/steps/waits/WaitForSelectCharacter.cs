/*
 * Waits for a command that carries a hero whose DefinitionId equals Param1; IsWanted narrows both
 * that match and the check that the main inventory holds such a hero.
 */
namespace Corvel.Tutorial;

/// <summary>Waits until the player touches a certain hero.</summary>
public class WaitForSelectCharacter : ExpectedCommandStep
{
    [Inject] PlayerModel _player = null!;

    protected override string? FindObstacle() =>
        _player.MainInventory.FindCharactersByDefinitionId(Param1).OfType<InventoryItem>().Any(IsWanted) ? null : $"the player has no {Param1}";

    protected override bool IsExpected(IClientCommand command) => SelectedBy(command) is { } hero && hero.DefinitionId == Param1 && IsWanted(hero);

    /// <summary>Of all who are called so.</summary>
    protected virtual bool IsWanted(InventoryItem hero) => true;

    /// <summary>
    /// A state change counts only when its data is the hero itself; other data gives null, which
    /// IsExpected rejects.
    /// </summary>
    static InventoryItem? SelectedBy(IClientCommand command) => command switch
    {
        SelectCharacterClientCommand select => select.Character,
        ChangeStateCommand change => change.Data as InventoryItem,
        _ => null,
    };
}
