namespace Corvel.UI.Adventure;

/// <summary>Pays for what has been done.</summary>
public sealed class AdventureQuestPopupController : PopupController
{
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject(optional: true)] MetaVfxManager? _vfxManager = null;

    public void Claim(ClaimCampaignQuestRewardsClientCommand command)
    {
        var list = (AdventureQuestListViewModel)DataContext!.ViewModelInstance!;
        // A second touch finds nothing to claim any more.
        if (list.QuestList.QuestProgresses.First(quest => quest.Id == command.QuestId).Claimable)
        {
            if (Owner.AllInChildren<DataContext>().Find(row => row.ViewModelInstance is AdventureQuestViewModel quest && quest.Id == command.QuestId) is { } claimed)
                _vfxManager?.SpawnFlyingMovement(claimed.Owner.AllInChildren<FlyingMovementBinding>(), "Default", _commandPipeline.ContentManager!);
            _commandPipeline.ExecuteCommand(new ClaimAdventureQuestRewardsCommand(_player.AdventureModel!, list.QuestList, _player.MainInventory, command.QuestId));
        }
        DataContext.Bind();
    }
}
