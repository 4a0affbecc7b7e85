namespace Corvel.UI;

public enum BadgeOptionSelectionState
{
    None = 0,
    NotSelected = 1,
    Selected = 2,
}

/// <summary>One of the badges that a club can wear.</summary>
public sealed class BadgeViewModel(int badgeId, string badgeImagePath) : IViewModel
{
    /// <summary>Its place in the list.</summary>
    public int BadgeId => badgeId;

    /// <summary>Also the key of its name.</summary>
    public string BadgeImagePath => badgeImagePath;

    public BadgeOptionSelectionState BadgeOptionSelectionState { get; private set; } = BadgeOptionSelectionState.NotSelected;

    public void UpdateSelectionState(BadgeOptionSelectionState state) => BadgeOptionSelectionState = state;
}

/// <summary>All badges that a club can wear.</summary>
public sealed class BadgeListViewModel : IViewModel
{
    /// <param name="badge">The one that the form has; it may be none of them.</param>
    public BadgeListViewModel(IReadOnlyList<ClubBadgeDefinition> definitions, string badge)
    {
        Badges = [.. definitions.Select((definition, index) => new BadgeViewModel(index, definition.BadgeName!))];
        if (Badges.Find(known => known.BadgeImagePath == badge) is { } worn) UpdateSelectedBadge(worn.BadgeId);
    }

    public List<BadgeViewModel> Badges { get; }

    /// <summary>The first one as long as nobody has marked any.</summary>
    public int SelectedBadgeIndex { get; private set; }

    public string GetSelectedBadgeImagePath() => Badges[SelectedBadgeIndex].BadgeImagePath;

    public void UpdateSelectedBadge(int index)
    {
        SelectedBadgeIndex = index;
        foreach (var badge in Badges)
            badge.UpdateSelectionState(badge.BadgeId == index ? BadgeOptionSelectionState.Selected : BadgeOptionSelectionState.NotSelected);
    }
}
