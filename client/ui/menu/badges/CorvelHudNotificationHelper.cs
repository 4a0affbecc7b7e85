namespace Corvel.UI;

/// <summary>
/// Decides which doors, cards and places wear a badge because something waits behind them. Templates ask by name. Nothing is
/// remembered: every answer is worked out anew. Each feature has a file of its own beside this one.
/// </summary>
public sealed partial class CorvelHudNotificationHelper(GameDataContainer gameData) : IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    PlayerInventory Inventory => _player.MainInventory;

    IContentManager Content => _commandPipeline.ContentManager!;

    bool CanPay(string? cost) => !string.IsNullOrEmpty(cost) && InventoryParser.ParseAndValidateTransactionFromString(cost, Content, Inventory);
}
