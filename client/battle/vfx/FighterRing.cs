namespace Corvel.Battle.Effects;

using System.Numerics;

/// <summary>
/// Surrounds a fighter for as long as an effect lasts: the figure of an enemy, or the card of a hero. Each further one stands
/// within the last, so that all can be told apart.
/// </summary>
public sealed class FighterRing : Component
{
    const float Inset = 0.15f;

    /// <summary>Of a figure and its shadow: nobody's face is crossed out.</summary>
    const int Behind = -2;

    [Setting] SpriteRenderer _ring = null!;

    int _place;

    public void Surround(IEntityStructure entity)
    {
        var anchor = Owner.Parent!;
        var card = anchor.Get<Rectangle>();
        _place = FreePlace(anchor);
        var (size, middle) = card is null ? AroundFigure(entity) : (card.Size / Screen.UnitsPerWorldUnit * 0.94f, 0);
        _ring.Size = size - new Vector2(Inset * _place);
        if (card is null) _ring.SortingOrder = Behind;
        // In the fighter's own measure: it may just be growing into its place.
        var unit = card is null ? 1 : Screen.UnitsPerWorldUnit;
        (Owner.LocalScale, Owner.LocalPosition) = (new(unit), new(0, middle * unit, 0));
    }

    /// <summary>Figures are a little wider than the cells that they hold, and stand a little above them.</summary>
    static (Vector2 Size, float Middle) AroundFigure(IEntityStructure entity)
    {
        var width = (entity.EntityWidth * 1.2f) + 0.15f;
        var height = Math.Min(entity.EntityHeight * 1.1f, width);
        return (new(width, height), (height / 2) + 0.2f);
    }

    int FreePlace(SceneObject anchor)
    {
        for (var place = 0; ; place++)
            if (!anchor.Children.Any(other => other != Owner && other.Get<FighterRing>()?._place == place))
                return place;
    }
}
