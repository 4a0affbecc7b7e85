namespace Corvel.Model.Battle.GameMode;

using System.Globalization;

public sealed class LabCompleteBattle : ICompleteBattle
{
    readonly PlayerModel _playerModel;
    readonly IEventRuleBrokerModel _eventBroker;
    readonly ILabDefinitionProvider _labDefinitionProvider;
    readonly long _time;

    public LabCompleteBattle(
        PlayerModel playerModel, IEventRuleBrokerModel eventBroker, ILabDefinitionProvider labDefinitionProvider, long time)
    {
        playerModel.ThrowIfNull(nameof(playerModel));
        eventBroker.ThrowIfNull(nameof(eventBroker));
        labDefinitionProvider.ThrowIfNull(nameof(labDefinitionProvider));
        _playerModel = playerModel;
        _eventBroker = eventBroker;
        _labDefinitionProvider = labDefinitionProvider;
        _time = time;
    }

    /// <summary>A victory opens the next floor.</summary>
    public void CompleteBattle()
    {
        var progress = _playerModel.LabProgressModel;
        progress.ThrowIfNull(nameof(LabProgressModel));
        var mission = _playerModel.CurrentMission;
        var floorNumber = progress.ActiveFloor;
        var floor = _labDefinitionProvider.GetLab(progress.ActiveLabId!)
            .GetFloor(floorNumber, _playerModel.AvailabilityResolver, _time);
        if (mission.Id != floor.Id)
        {
            throw new InvalidOperationException($"Current mission has an id {mission.Id} but active lab floor has a different id "
                + $"{floor.Id}. They are expected to be equal.");
        }

        _eventBroker.EnterGameEventEntries(CombatReport.Create(
            _playerModel.BattleModel!,
            GameplayMode.Lab,
            nameof(GameplayMode.Lab),
            mission.ResultState.ToString(),
            $"Lab-{floor.LabVariantId}",
            string.Create(CultureInfo.InvariantCulture, $"Floor-{floor.FloorNumber}")));
        _playerModel.SaveSupportInfo(SupportSearchIndexField.LastCompletedLabBattle, mission.Id);
        if (mission.ResultState == EndCondition.Victory) progress.RecordVictoryOnActiveFloor();
    }
}
