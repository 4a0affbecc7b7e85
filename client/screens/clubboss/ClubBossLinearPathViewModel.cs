namespace Corvel.UI.Club;

/// <summary>
/// The way through the tiers of a club's boss. Until the player has seen the club move, it shows the tier of the last boss.
/// </summary>
public sealed class ClubBossLinearPathViewModel : IViewModel
{
    /// <summary>The tier that a club leaves upwards.</summary>
    public const string Climbs = "CurrentNodeBossDefeated";

    const string FromNode = "fromNode", ToNode = "toNode";

    readonly ClubSharedModel _club;
    readonly GameDataContainer _gameData;
    readonly Func<long> _time;

    /// <summary>The boss that the player knows.</summary>
    Guid _previousBossFoughtLocal;

    public ClubBossLinearPathViewModel(Guid previousBossFought, ClubSharedModel club, GameDataContainer gameData, Func<long> time)
    {
        (_previousBossFoughtLocal, _club, _gameData, _time) = (previousBossFought, club, gameData, time);
        NodeViewModels = [.. gameData.ClubBossProgressionDefinitions.Select(tier => new ClubBossNodeViewModel(this, tier))];
    }

    public IReadOnlyList<ClubBossNodeViewModel> NodeViewModels { get; }

    /// <summary>There may have been more tiers once.</summary>
    public int LastSeenTier => Math.Min(HasUnseenMove ? _club.PreviousBossRecord!.BossTier : _club.BossTier, NodeViewModels[^1].Tier);

    public bool IsResting => _club.Boss?.IsOnCooldown(_time()) == true;

    /// <summary>Where the club goes from the last tier that the player has seen; 0 while that is open.</summary>
    public int NextTier =>
        HasUnseenMove ? GetNextTier(_club.PreviousBossRecord!.BossDefeated)
        : _club.Boss is { IsDefeated: true } ? GetNextTier(bossIsDefeated: true)
        : IsResting ? GetNextTier(bossIsDefeated: false)
        : 0;

    /// <summary>Somebody who has just come in has missed nothing.</summary>
    public bool HasUnseenMove =>
        _club.PreviousBossRecord is not null && _previousBossFoughtLocal != Guid.Empty && _previousBossFoughtLocal != _club.Boss?.Status?.Id;

    public void UpdateLocalPreviousBoss(Guid bossId) => _previousBossFoughtLocal = bossId;

    /// <summary>Lets the club leave one tier and come to another before the player's eyes.</summary>
    /// <param name="onChanged">The tiers stand still again, or have begun to move.</param>
    public void AnimateBossNodeChange(int currentTier, int previousTier, bool bossDefeated, Action onCompleted, Action onChanged)
    {
        var outcome = bossDefeated ? "BossDefeated" : "BossSurvived";
        var progress = new ClubBossProgressAnimationData(onCompleted, FromNode, ToNode);
        if (NodeViewModels.Count(node => node.Tier == currentTier || node.Tier == previousTier) < 2) onCompleted(); // of the two only one moves
        foreach (var node in NodeViewModels)
        {
            if (node.Tier == currentTier) Animate(node, "NextNode" + outcome, ToNode);
            else if (node.Tier == previousTier) Animate(node, "CurrentNode" + outcome, FromNode);
        }
        onChanged();

        void Animate(ClubBossNodeViewModel node, string trigger, string id) => node.AnimationData = new(trigger, () =>
        {
            node.AnimationData = null;
            progress.SetAnimationCompleted(id);
            onChanged();
        });
    }

    int GetNextTier(bool bossIsDefeated)
    {
        var points = HasUnseenMove ? _club.PreviousBossRecord!.BossPoints : _club.ClubBossPoints;
        return ResetClubBossCommand.CheckBossTierProgression(_gameData, LastSeenTier, points, bossIsDefeated).ClubBossTier;
    }
}

/// <summary>Waits for both ends of a move.</summary>
public sealed class ClubBossProgressAnimationData(Action onAllAnimationsCompleted, string previousAnimatedNodeId, string currentAnimatedNodeId)
{
    readonly HashSet<string> _missing = [previousAnimatedNodeId, currentAnimatedNodeId];

    public bool AnimationCompleted => _missing.Count == 0;

    public void SetAnimationCompleted(string id)
    {
        if (_missing.Remove(id) && AnimationCompleted) onAllAnimationsCompleted();
    }
}
