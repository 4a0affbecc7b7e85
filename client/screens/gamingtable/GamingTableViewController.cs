namespace Corvel.UI.GamingTable;

/// <summary>Here weak heroes sit down beside the strong ones and borrow their level.</summary>
public sealed class GamingTableViewController : CorvelViewControllerBase
{
    [Inject] ICharacterUpgradeProvider _characterUpgradeProvider = null!;
    [Inject] IBrenmoorHeroManager _brenmoorHeroManager = null!;
    [Inject] CorvelLocalizationProvider _texts = null!;

    GamingTableViewModel? _viewModel;

    GamingTableModel Table => Player.GamingTable!;

    public override Task InitializeAsync()
    {
        ShowTable();
        return base.InitializeAsync();
    }

    /// <summary>Those who lend their level may have gained some meanwhile.</summary>
    public override void ResumeState()
    {
        ShowTable();
        base.ResumeState();
    }

    public Task OnSelectGamingTableSlotClientCommand(SelectGamingTableSlotClientCommand command) =>
        TryRunExclusiveActionAsync(() => SelectGamingTableSlotAsync(command.Index), nameof(SelectGamingTableSlotAsync));

    public Task OnTakeSeat(TakeSeatClientCommand command) => TryRunExclusiveActionAsync(AddNewCharacterToSlotAsync, nameof(AddNewCharacterToSlotAsync));

    public Task OnSelectTopCharacter(SelectCharacterClientCommand command) =>
        ChangeStateAsync(new("CharacterDetailsState", CommandStateChangeType.Enter, data: new Carousel<InventoryItem>(_viewModel!.TheTop5.Cast<InventoryItem>(), command.Character!)));

    void ShowTable() => OverrideViewModel(_viewModel = new(CommandPipeline.GetGameData(), Player, CommandPipeline, _brenmoorHeroManager));

    /// <summary>Of the seats that can still be bought it is always the next one's turn.</summary>
    Task SelectGamingTableSlotAsync(int index) => _viewModel!.GetSlot(index).State switch
    {
        GamingTableSlotState.CoolingDown => SkipCooldownAsync(index),
        GamingTableSlotState.Occupied => RemoveCharacterFromSlotAsync(index),
        GamingTableSlotState.Free or GamingTableSlotState.FreeForNobody => AddNewCharacterToSlotAsync(),
        _ => UnlockSlotAsync(Table.GetNextLockedSlotIndex()),
    };

    async Task UnlockSlotAsync(int index)
    {
        if (await AskForPaymentAsync(GamingTablePurchaseType.UnlockSlot, GameData.GetGamingTableSlotDefinition(index)!.UnlockPrice!, index))
            Execute(new GamingTableUnlockSlotCommand(Table, Player.MainInventory));
    }

    async Task SkipCooldownAsync(int index)
    {
        var price = CommandPipeline.GetConfigProvider().GetGamingTableSlotCooldownSkipPrice();
        if (!await AskForPaymentAsync(GamingTablePurchaseType.SkipCooldown, price, index)) return;
        // The wait may have ended while the player was thinking.
        if (Table.GetSlot(index).IsOnCooldown(CommandPipeline.Time)) Execute(new GamingTableSkipCooldownCommand(Table, Player.MainInventory, index));
        else Bind();
    }

    async Task<bool> AskForPaymentAsync(GamingTablePurchaseType type, string price, int index)
    {
        var cost = InventoryParser.CreateLocalOnlyInventoryFromString(price, CommandPipeline.ContentManager!, null).Entries.First();
        var owned = Player.MainInventory.GetAmountWithDefinitionId(cost.DefinitionId);
        return await OpenPopupAsync("GamingTablePurchase", new GamingTablePurchaseViewModel(type, cost, owned, index, _texts)) is int;
    }

    async Task RemoveCharacterFromSlotAsync(int index)
    {
        var seated = _viewModel!.GetSlot(index).Item!;
        var change = CreateChange(seated, seated.CreateCopyAtFirstLevel(_characterUpgradeProvider), index, []);
        if (await OpenPopupAsync("GamingTableRemoveHero", change) is int)
            Execute(new GamingTableRemoveFromSlotCommand(Table, index));
    }

    async Task AddNewCharacterToSlotAsync()
    {
        if (!_viewModel!.Candidates.Any())
        {
            Tell(_brenmoorHeroManager.IsOnBrenmoorHeroLevelUpTrack ? "GamingTable.OnTrack" : "GamingTable.Empty");
            return;
        }
        if (Table.GetNextOpenAndAvailableSlotIndex(CommandPipeline.Time) < 0)
        {
            Tell("GamingTable.AllTaken");
            return;
        }
        if (await OpenPopupAsync("ItemSelection", new ItemSelectionViewModel(_viewModel.Candidates)) is not InventoryItem chosen)
            return;
        var seated = chosen.CreateCopyAtTable(Table.GetEffectiveLevel(), _characterUpgradeProvider);
        var comesBack = chosen.Level < 2 ? [] : _characterUpgradeProvider.GetCumulativeLevelUpCosts(chosen.Level, absoluteAmounts: true).Where(cost => cost.ItemAmount > 0);
        await OpenPopupAsync("GamingTableHeroLevelUp", CreateChange(chosen, seated, Table.GetNextOpenAndAvailableSlotIndex(CommandPipeline.Time), [.. comesBack]));
        Bind();
    }

    GamingTableHeroChangedViewModel CreateChange(InventoryItem before, InventoryItem after, int index, IReadOnlyList<ItemAmountDefinition> comesBack)
    {
        var cooldown = TimeSpan.FromMilliseconds(CommandPipeline.GetConfigProvider().GetGamingTableSlotCooldownDuration());
        return new(before, after, index, TimerFormatter.GetFormattedText(cooldown, Localization), comesBack, Localization);
    }

    void Execute(IModelCommand command)
    {
        CommandPipeline.ExecuteCommand(command);
        Bind();
    }
}
