namespace Corvel.UI.Missions;

using System.Numerics;

/// <summary>The foes of a row stand as large beside each other as they are in battle, and all of them as large as the row allows.</summary>
public sealed class LineUp : Component
{
    readonly List<(Rectangle Place, Vector2 Picture)> _foes = [];

    /// <summary>What even a small one gets, so that its name has room.</summary>
    [Setting] float _leastWidth = 0;

    protected override void OnLateUpdate()
    {
        FindFoes();
        var scale = FindScale(this.GetRequired<Row>());
        foreach (var (place, picture) in _foes)
        {
            var size = new Vector2(Math.Max(_leastWidth, picture.X * scale), picture.Y * scale);
            if (place.Size != size) place.Size = size;
        }
    }

    /// <summary>Those whose picture has arrived.</summary>
    void FindFoes()
    {
        _foes.Clear();
        foreach (var foe in Owner.Children)
            if (foe.ActiveSelf && foe.Find("Picture")?.Get<Image>()?.Sprite is { } picture)
                _foes.Add((foe.GetOrAdd<Rectangle>(), picture.Size));
    }

    float FindScale(Row row)
    {
        var scale = float.MaxValue;
        foreach (var (_, picture) in _foes) scale = Math.Min(scale, row.Rectangle.Height / picture.Y);
        // Each round may find one more who is narrower than its name.
        for (var round = 0; round < _foes.Count; round++)
        {
            var (room, wide) = (row.Rectangle.Width - row.Spacing * (_foes.Count - 1), 0f);
            foreach (var (_, picture) in _foes)
            {
                if (picture.X * scale < _leastWidth) room -= _leastWidth;
                else wide += picture.X;
            }
            if (wide > 0) scale = Math.Min(scale, room / wide);
        }
        return scale;
    }
}
