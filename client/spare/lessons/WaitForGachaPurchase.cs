/*
 * Matches the purchase of a single summon whose definition id is Param1, and names an obstacle
 * when that summon is unknown or the player cannot afford one.
 */
namespace Corvel.Tutorial;

/// <summary>Waits until the player summons a hero.</summary>
public sealed class WaitForGachaPurchase : ExpectedCommandStep
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    protected override string? FindObstacle()
    {
        var content = _commandPipeline.ContentManager!;
        var gacha = content.GetGameData().GachaDefinitions.FirstOrDefault(gacha => gacha.Id == Param1);
        // The unknown id is ruled out first, because the view model needs a definition to check
        // against the main inventory.
        return gacha is null ? $"there is no summon {Param1}" : new GachaDataViewModel(gacha, _player.MainInventory, content, []).CanAffordOne ? null : "it cannot be paid";
    }

    protected override bool IsExpected(IClientCommand command) => command is PurchaseOneGachaClientCommand { Gacha.Definition: var gacha } && gacha.Id == Param1;
}
