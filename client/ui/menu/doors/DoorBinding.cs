namespace Corvel.UI;

/// <summary>
/// Shows a door as it is for this player: not at all while the game has nothing behind it, dim while it is locked, and else
/// with a badge when there is news.
/// </summary>
public sealed class DoorBinding : BindingBase
{
    const float LockedAlpha = .45f;

    /// <summary>Screens come with the game, not while it runs.</summary>
    bool? _leadsSomewhere;

    [Inject(optional: true)] PlayerModel? _player;
    [Inject(optional: true)] CorvelHudNotificationHelper? _badges;

    /// <summary>A state or a popup.</summary>
    public string To { get; set; } = "";

    /// <summary>Opens the door; none: it is never locked.</summary>
    public string FeatureUnlock { get; set; } = "";

    /// <summary>The question about news, a member of <see cref="CorvelHudNotificationHelper"/>.</summary>
    public string Badge { get; set; } = "";

    /// <summary>Shows while there is news.</summary>
    public SceneObject? News { get; set; }

    /// <summary>Shows while the door is open, if it has another look when it is locked. Others become dim.</summary>
    public SceneObject? OpenLook { get; set; }

    public SceneObject? LockedLook { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [];

    public override void Bind()
    {
        var isThere = _leadsSomewhere ??= Doors.LeadsSomewhere(To);
        Owner.SetActive(isThere);
        if (!isThere) return;
        var isOpen = _player is null || Doors.FindLock(_player, FeatureUnlock, To) is null;
        if (LockedLook is null) Owner.GetOrAdd<CanvasGroup>().Alpha = isOpen ? 1 : LockedAlpha;
        OpenLook?.SetActive(isOpen);
        LockedLook?.SetActive(!isOpen);
        News?.SetActive(isOpen && HasNews());
    }

    bool HasNews() => Badge.Length > 0 && _badges is not null && typeof(CorvelHudNotificationHelper).GetMethod(Badge, [])!.CreateDelegate<Func<bool>>(_badges)();
}
