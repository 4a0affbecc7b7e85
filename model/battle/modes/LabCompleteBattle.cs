namespace Corvel.Model.Battle.GameMode;

using System.Globalization;
using Corvel.Model.Lab;

public sealed class LabCompleteBattle : ICompleteBattle
{
    readonly PlayerModel playerModel;
    readonly IEventRuleBrokerModel eventBroker;
    readonly ILabDefinitionProvider labDefinitionProvider;
    readonly long time;

    public LabCompleteBattle(
        PlayerModel playerModel, IEventRuleBrokerModel eventBroker, ILabDefinitionProvider labDefinitionProvider, long time)
    {
        playerModel.ThrowIfNull(nameof(playerModel));
        eventBroker.ThrowIfNull(nameof(eventBroker));
        labDefinitionProvider.ThrowIfNull(nameof(labDefinitionProvider));
        this.playerModel = playerModel;
        this.eventBroker = eventBroker;
        this.labDefinitionProvider = labDefinitionProvider;
        this.time = time;
    }

    /// <summary>A victory opens the next floor.</summary>
    public void CompleteBattle()
    {
        var progress = playerModel.LabProgressModel;
        progress.ThrowIfNull(nameof(LabProgressModel));
        var mission = playerModel.CurrentMission;
        var floorNumber = progress.ActiveFloor;
        var floor = labDefinitionProvider.GetLab(progress.ActiveLabId!)
            .GetFloor(floorNumber, playerModel.AvailabilityResolver, time);
        if (mission.Id != floor.Id)
        {
            throw new InvalidOperationException($"Current mission has an id {mission.Id} but active lab floor has a different id "
                + $"{floor.Id}. They are expected to be equal.");
        }

        eventBroker.EnterGameEventEntries(CombatReport.Create(
            playerModel.BattleModel!,
            GameplayMode.Lab,
            nameof(GameplayMode.Lab),
            mission.ResultState.ToString(),
            $"Lab-{floor.LabVariantId}",
            string.Create(CultureInfo.InvariantCulture, $"Floor-{floor.FloorNumber}")));
        playerModel.SaveSupportInfo(SupportSearchIndexField.LastCompletedLabBattle, mission.Id);
        if (mission.ResultState == EndCondition.Victory)
            progress.RecordVictoryOnActiveFloor();
    }
}
