namespace Corvel.UI.Missions;

/// <summary>Everybody does their share: the club counts it, and pays at the end of the day.</summary>
public sealed class ClubBossBattle : BattleKind
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] ClubController _clubController = null!;

    public override long TotalDamage => Me?.LastDamage ?? 0;

    public override bool CountsDamage => true;

    public override bool IsCounted => Me is { IsInBattle: false } || CameTooLate;

    /// <summary>The next boss knows nobody who fought the last one.</summary>
    public override bool CameTooLate => _clubController.SharedModel is not null && Me is null;

    public override Action Follow(Action onChanged)
    {
        if (_clubController.SharedModel is not { } club) return base.Follow(onChanged);
        SharedCommandExecutedDelegate follow = (_, _) => onChanged();
        _commandPipeline.RegisterOnSharedCommandExecuted(club, follow);
        return () => _commandPipeline.UnregisterOnSharedCommandExecuted(club, follow);
    }

    ClubBossParticipant? Me => _clubController.SharedModel?.GetClubBossParticipant(_commandPipeline.PublicId);
}
