namespace Corvel.UI.Adventure;

/// <summary>Pays for what has been done.</summary>
public sealed class AdventureQuestPopupController : PopupController
{
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject(optional: true)] MetaVfxManager? _vfxManager = null;

    /// <summary>The reward flies to its purse. "For You" shows what has none here.</summary>
    public async Task Claim(ClaimCampaignQuestRewardsClientCommand command)
    {
        var list = (AdventureQuestListViewModel)DataContext!.ViewModelInstance!;
        var claimed = list.SortedQuestProgresses.First(quest => quest.Id == command.QuestId);
        // A second touch finds nothing to claim any more.
        if (!claimed.Claimable) return;
        var content = _commandPipeline.ContentManager!;
        var hasPurse = FlyingMovementTarget.HasPurse(claimed.Reward.DefinitionId, content);
        if (hasPurse && Owner.AllInChildren<DataContext>().Find(row => row.ViewModelInstance is AdventureQuestViewModel quest && quest.Id == command.QuestId) is { } shown)
            _vfxManager?.SpawnFlyingMovement(shown.Owner.AllInChildren<FlyingMovementBinding>(), "Default", content);
        _commandPipeline.ExecuteCommand(new ClaimAdventureQuestRewardsCommand(_player.AdventureModel!, list.QuestList, _player.MainInventory, command.QuestId));
        DataContext.Bind();
        if (!hasPurse) await ShowPopup("ShopRewards", IocContainer, new RewardViewModel([claimed.Reward]));
    }
}
