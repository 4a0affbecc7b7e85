namespace Corvel.UI.Glossary;

using System.Numerics;

/// <summary>
/// A small board on which the same swap is made again and again: the gems of one craft match, fly up and strike the foes above.
/// </summary>
public sealed class GlossaryBoard : Component
{
    const float CellSize = 62, FoeHeight = 92;

    /// <summary>Seconds of one round, and when in it things happen.</summary>
    const float Round = 3.6f, SwapAt = .8f, SwapTime = .22f, FlyAt = 1.3f, FlyTime = .45f, ReturnAt = 3.2f;

    readonly List<(Rectangle Place, CanvasGroup Look, Vector2 Cell, bool Matches)> _gems = [];
    readonly List<SceneObject> _foes = [];
    double _start;

    [Setting] SceneObject _gem = null!;
    [Setting] SceneObject _foe = null!;

    /// <summary>In the order of the crafts.</summary>
    public List<Sprite> Pictures { get; set; } = [];

    /// <summary>A word for each row from the top, with a letter for each craft.</summary>
    public string Rows { get; set; } = "";

    /// <summary>Column and row of the gem that is dragged. All others of its craft match with it.</summary>
    public Vector2 From { get; set; }

    /// <summary>The place beside it to which it goes.</summary>
    public Vector2 To { get; set; }

    /// <summary>How many foes stand above the board, from the left.</summary>
    public int Foes { get; set; } = 1;

    protected override void OnStart()
    {
        var rows = Rows.Split(' ');
        foreach (var (row, letters) in rows.Index())
            foreach (var (column, letter) in letters.Index())
            {
                var gem = _gem.Copy(Owner);
                gem.Get<Image>()!.Sprite = Pictures[(int)Enum.Parse<FactionColor>([letter])];
                _gems.Add((gem.Get<Rectangle>()!, gem.GetOrAdd<CanvasGroup>(), new(column, row), letter == rows[(int)From.Y][(int)From.X]));
            }
        var middle = _gems.Where(gem => gem.Matches).Average(gem => AfterSwap(gem.Cell).X);
        for (var i = 0; i < Foes; i++)
        {
            var foe = _foe.Copy(Owner);
            foe.Get<Rectangle>()!.AnchoredPosition = new(CellSize * (middle + i - (Foes - 1) / 2f), 0);
            _foes.Add(foe);
        }
        _gem.SetActive(false);
        _foe.SetActive(false);
    }

    protected override void OnEnabled() => _start = Time.UnscaledNow;

    protected override void OnUpdate()
    {
        var now = (float)((Time.UnscaledNow - _start) % Round);
        var (swap, flight, comingBack) = (Part(now, SwapAt, SwapTime), Part(now, FlyAt, FlyTime), Part(now, ReturnAt, Round - ReturnAt));
        foreach (var gem in _gems)
        {
            // Whoever has flown away comes back to the old place.
            var cell = Vector2.Lerp(gem.Cell, AfterSwap(gem.Cell), gem.Matches && comingBack > 0 ? 0 : swap * (1 - comingBack));
            var height = gem.Matches && comingBack == 0 ? flight * flight * (cell.Y * CellSize + FoeHeight) : 0;
            gem.Place.AnchoredPosition = new(cell.X * CellSize, height - FoeHeight - cell.Y * CellSize);
            gem.Look.Alpha = !gem.Matches ? 1 : comingBack > 0 ? comingBack : flight < 1 ? 1 : 0;
        }
        var struck = Part(now, FlyAt + FlyTime, .4f);
        foreach (var foe in _foes) foe.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(struck * MathF.PI * 4) * (1 - struck) * .35f);
    }

    Vector2 AfterSwap(Vector2 cell) => cell == From ? To : cell == To ? From : cell;

    static float Part(float now, float start, float duration) => Math.Clamp((now - start) / duration, 0, 1);
}
