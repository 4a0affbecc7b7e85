namespace Corvel.Common;

/// <summary>Lifts something above a darkened screen, and puts it back where it was.</summary>
public abstract class TargetHighlighter
{
    /// <summary>A thing and its place in the order of drawing before it was lifted.</summary>
    protected readonly record struct Lifted(SortedThing Thing, string Layer, int Order)
    {
        public static Lifted[] Remember(IEnumerable<SortedThing> things)
        {
            ArgumentNullException.ThrowIfNull(things);
            return [.. things.Select(thing => new Lifted(thing, thing.SortingLayer, thing.SortingOrder))];
        }
    }

    public abstract void EnableHighlight(string highlightLayer);

    public abstract void DisableHighlight();

    protected static void Lift(Lifted[] things, string highlightLayer, int sortingOrderOffset = 0)
    {
        foreach (var (thing, _, order) in things) (thing.SortingLayer, thing.SortingOrder) = (highlightLayer, order + sortingOrderOffset);
    }

    protected static void PutBack(Lifted[] things)
    {
        foreach (var (thing, layer, order) in things) (thing.SortingLayer, thing.SortingOrder) = (layer, order);
    }
}
