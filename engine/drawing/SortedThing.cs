namespace Corvel.Engine;

/// <summary>
/// Something with a place in the one order of drawing: sorting layer, then order, then distance, then age. Below a
/// <see cref="SortingGroup"/> that order holds only within the group.
/// </summary>
public abstract class SortedThing : Component
{
    string layer = SortingLayers.Default;

    public string SortingLayer
    {
        get => layer;
        set
        {
            layer = value;
            Rank = SortingLayers.RankOf(value);
        }
    }

    public int SortingOrder { get; set; }

    internal int Rank { get; private set; } = SortingLayers.RankOf(SortingLayers.Default);

    internal SortingGroup? Group { get; private set; }

    int GroupDepth => Group is null ? 0 : Group.GroupDepth + 1;

    internal virtual void FindGroup() => Group = (this is SortingGroup ? Owner.Parent : Owner)?.InParents<SortingGroup>() is { IsActiveAndEnabled: true } group ? group : null;

    /// <summary>Below zero when <paramref name="a"/> is drawn first.</summary>
    internal static int Compare(SortedThing a, SortedThing b)
    {
        int depthA = a.GroupDepth, depthB = b.GroupDepth;
        for (; depthA > depthB; depthA--) a = a.Group!;
        for (; depthB > depthA; depthB--) b = b.Group!;
        while (a.Group != b.Group) (a, b) = (a.Group!, b.Group!);
        if (a.Rank != b.Rank) return a.Rank - b.Rank;
        if (a.SortingOrder != b.SortingOrder) return a.SortingOrder.CompareTo(b.SortingOrder);
        var (farA, farB) = (a.Owner.WorldMatrix.M43, b.Owner.WorldMatrix.M43);
        return farA != farB ? farB.CompareTo(farA) : a.Owner.Id.CompareTo(b.Owner.Id);
    }
}
