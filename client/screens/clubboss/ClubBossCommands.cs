namespace Corvel.UI.Club;

public sealed record InitClubBossBattleClientCommand : IClientCommand;

public sealed record ChangeClubBossViewStateClientCommand : IClientCommand
{
    public ClubBossViewState TargetState;
}

/// <summary>The player has read how the last boss ended.</summary>
public sealed record AcceptClubBossResultsClientCommand : IClientCommand;

/// <summary>Turns the list of pay from a boss that falls to one that stays, and back.</summary>
public sealed record ToggleClubBossRewardPreviewPopupClientCommand : IClientCommand;
