namespace Corvel.UI.Missions;

/// <summary>Each laboratory has a team of its own, and the way leads back to its stairs.</summary>
sealed class LabBattle : BattleKind
{
    public override string TeamKey => BattleTeamKeys.LabKey(Player.LabProgressModel.ActiveLabId!);

    public override string RetryFrom => "DruskState";

    public override ChangeStateCommand Exit => new("DruskState", CommandStateChangeType.Route, "MetaState/DruskState");
}
