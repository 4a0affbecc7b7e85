/*
 * Turns the text of a tutorial step into something on the screen that can be pointed at. Find
 * reads the text, picks a lookup by its kind and wraps the object found; Of wraps one that the
 * caller already has. The target keeps the object, not its position, so ScreenPoint and ScreenSize
 * are worked out anew at each read and follow it when it moves.
 */
namespace Corvel.Tutorial;

using System.Numerics;
using System.Text.RegularExpressions;

/// <summary>
/// What a step points at within a screen, written as "GemGrid(2, 3)" (column and row), "InventoryItem(Hero_PipMarrow)",
/// "BattleCharacter(...)", "BattleEnemy(...)", "TeamSelection(Hero_PipMarrow, Unselected)" or "CharacterPromotion(...)". It may move.
/// </summary>
public sealed partial class TutorialTarget
{
    readonly SceneObject _place;
    readonly Vector3 _offset;
    readonly Vector2 _cellSize;

    TutorialTarget(SceneObject place, Vector3 offset = default, Vector2 cellSize = default) => (_place, _offset, _cellSize) = (place, offset, cellSize);

    /// <summary>
    /// Find parses these names from the step's text, and case counts, so renaming one breaks the
    /// texts that use it.
    /// </summary>
    enum SelectionStatus
    {
        Any = 0,
        Selected = 1,
        Unselected = 2,
    }

    public bool IsSeen => _place is { IsAlive: true, ActiveInTree: true };

    /// <summary>Its middle, in units of the screen.</summary>
    public Vector2 ScreenPoint => ToScreen(_place.WorldPosition + _offset);

    /// <summary>In units of the screen.</summary>
    public Vector2 ScreenSize
    {
        get
        {
            // A rectangle decides the size itself; the cell size serves only places without one,
            // and is zero unless FindCell made the target.
            if (_place.Get<Rectangle>() is not { } rectangle) return _cellSize * Screen.UnitsPerWorldUnit;
            Span<Vector3> corners = stackalloc Vector3[4];
            rectangle.GetWorldCorners(corners);
            return Vector2.Abs(ToScreen(corners[2]) - ToScreen(corners[0]));
        }
    }

    public static TutorialTarget Of(SceneObject place) => new(place);

    /// <summary>None when nothing of the kind is seen.</summary>
    /// <param name="anchor">Stands for a text that names no kind.</param>
    public static TutorialTarget? Find(string pattern, SceneObject? anchor = null)
    {
        // A text that does not match leaves the groups empty, and an empty kind falls to the
        // anchor. A missing second value is empty too, which GemGrid and TeamSelection answer with
        // an exception.
        var match = Pattern().Match(pattern);
        var (id, second) = (match.Groups["first"].Value, match.Groups["second"].Value);
        return match.Groups["kind"].Value switch
        {
            "GemGrid" => FindCell(int.Parse(id, System.Globalization.CultureInfo.InvariantCulture), int.Parse(second, System.Globalization.CultureInfo.InvariantCulture)),
            "InventoryItem" => At(Contexts<InventoryItem>().Where(shown => shown.Item.DefinitionId == id).OrderByDescending(shown => shown.Item.Level).FirstOrDefault().Place),
            "BattleCharacter" => At(World.Find<BattleTeamHud>()?.GetAllCharactersList().FirstOrDefault(hud => hud.CharacterModel.Id == id)?.Owner),
            "BattleEnemy" => At(World.Find<CombatEnemyGrid>()?.GetAllEnemies().FirstOrDefault(enemy => enemy.EnemyModel.Id == id)?.EnemyCenter),
            "TeamSelection" => At(FindCard(id, Enum.Parse<SelectionStatus>(second))),
            "CharacterPromotion" => At(Contexts<PromotionCharacterInstanceViewModel>()
                .Where(shown => shown.Item.Item.DefinitionId == id && shown.Item.State == PromotionViewState.Neutral).OrderByDescending(shown => shown.Item.Item.Level).FirstOrDefault().Place),
            _ => At(anchor),
        };
    }

    static TutorialTarget? At(SceneObject? place) => place is null ? null : new(place);

    static TutorialTarget? FindCell(int column, int row)
    {
        if (World.Find<GemGridController>() is not { } board) return null;
        // The text gives the column first, the index takes the row first: GemGrid(2, 3) asks for
        // (3, 2). Subtracting the board's position leaves an offset that ScreenPoint adds back to
        // wherever the board is by then.
        return new(board.Owner, board.Grid.GetTilePositionWorld(new(row, column)) - board.Owner.WorldPosition, new(board.Grid.CellSize.X, board.Grid.CellSize.Y));
    }

    /// <summary>
    /// A card in a state other than Selected counts as Unselected: for that status the right side
    /// is false, so only cards whose own comparison is false match.
    /// </summary>
    static SceneObject? FindCard(string id, SelectionStatus status) => Contexts<TeamSelectionHeroModel>().FirstOrDefault(shown =>
        shown.Item.Character.DefinitionId == id
        && (status == SelectionStatus.Any || shown.Item.SelectionState == TeamSelectionState.Selected == (status == SelectionStatus.Selected))).Place;

    static IEnumerable<(SceneObject Place, T Item)> Contexts<T>() where T : class =>
        from context in World.FindAll<DataContext>() where context.ViewModelInstance is T select (context.Owner, (T)context.ViewModelInstance!);

    Vector2 ToScreen(Vector3 world)
    {
        // What lies under a canvas is converted by that canvas, the rest by the main camera, whose
        // depth is dropped.
        if (_place.InParents<Canvas>() is { } canvas) return canvas.ToScreen(world);
        var seen = Camera.Main!.WorldToScreen(world);
        return new(seen.X, seen.Y);
    }

    [GeneratedRegex(@"^(?<kind>\w+)\((?<first>\w+)(\s*,\s*(?<second>\w+))?\)$", RegexOptions.CultureInvariant)]
    private static partial Regex Pattern();
}
