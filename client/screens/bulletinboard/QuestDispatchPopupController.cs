namespace Corvel.UI.BulletinBoard;

/// <summary>Sends a team away. It closes with true when somebody has left.</summary>
public sealed class QuestDispatchPopupController : PopupController
{
    [Inject] ILocalizationProvider _localizationProvider = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IBulletinBoardModel _bulletinBoard = null!;
    [Inject] IEventRuleBrokerModel _eventBroker = null!;
    [Inject] CorvelMobileNotificationsManager _notificationsManager = null!;

    QuestDispatchPopupViewModel ViewModel => (QuestDispatchPopupViewModel)DataContext!.ViewModelInstance!;

    public void OnQuestDispatchSlotClientCommand(QuestDispatchSlotClientCommand command)
    {
        if (command.Item is { } hero) ViewModel.DeselectCharacter(hero);
        DataContext!.Bind();
    }

    public void OnSelectCharacter(SelectCharacterClientCommand command)
    {
        if (command.Character is not InventoryItem hero) return;
        if (ViewModel.CharactersOfSlots.Contains(hero)) ViewModel.DeselectCharacter(hero);
        else if (ViewModel.CanSelectCharacter(hero)) ViewModel.SelectCharacter(hero);
        DataContext!.Bind();
    }

    public void OnChooseTeam(ChooseErrandTeamClientCommand command)
    {
        ViewModel.ChooseTeam();
        DataContext!.Bind();
    }

    public void OnConfirmDispatch(ConfirmationClientCommand command)
    {
        if (PopupClosing) return;
        if (!ViewModel.CanDispatchQuest || ViewModel.Quest is not { QuestState: QuestState.Inactive } || !_bulletinBoard.AreCharactersAvailable(ViewModel.CharactersOfSlots))
        {
            OpenPopup("MessagePopup", new MessagePopupData(
                _localizationProvider.Get("BulletinBoard.View.DispatchFailMessage.Title"), _localizationProvider.Get("BulletinBoard.View.DispatchFailMessage.Message"), "", "-"));
            return;
        }
        _commandPipeline.ExecuteCommand(new DispatchQuestCommand(_bulletinBoard, _eventBroker, ViewModel.QuestSlot, [.. ViewModel.CharactersOfSlots]));
        _notificationsManager.ScheduleBountyBoardNotification(ViewModel.Quest, ViewModel.QuestSlot);
        ClosePopup(true);
    }
}
