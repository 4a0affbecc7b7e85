namespace Corvel.Battle.HUD.Highlight;

/// <summary>
/// Darkens the battle and lifts a few heroes, enemies or gems above the dark. Everything goes back at once.
/// </summary>
public sealed class BattleHighlightController : Component
{
    [Setting] BattleHighlightExclusionOverlay _highlightExclusionOverlay = null!;
    [Setting] string _highlightLayerName = "BattleHighlight";
    [Setting] int _enemyHudSortingOrderOffset = 500;
    [Setting] int _enemyRowSortingOrderIncrement = 100;

    readonly Dictionary<Component, TargetHighlighter> _highlighted = [];
    readonly List<CharacterHud> _inputEnabledCharacters = [];
    readonly List<CombatEnemy> _inputEnabledEnemies = [];

    /// <summary>The player has tapped the dark.</summary>
    public event Action<PointerEvent>? ExclusionOverlayClicked;

    public void HighlightCharacters(params IEnumerable<CharacterHud> characters) =>
        Highlight(characters, character => new CharacterHighlighter(character.Canvases, character.Owner.AllInChildren<Renderer>()));

    public void HighlightEnemies(params IEnumerable<CombatEnemy> enemies) =>
        Highlight(enemies, enemy => new EnemyHighlighter(
            enemy.HudCanvases, enemy.HudRenderers, enemy.SortingGroup!,
            _enemyRowSortingOrderIncrement * enemy.EnemyModel.BoundingBox.Max.Row, _enemyHudSortingOrderOffset));

    public void HighlightGems(IEnumerable<GemController> gems) =>
        Highlight(gems, gem => new GemHighlighter(gem.Owner.AllInChildren<Renderer>(includeInactive: true)));

    /// <summary>These stay in the dark, but answer a tap.</summary>
    public void EnableCharacterInputThroughHighlightOverlay(IEnumerable<CharacterHud> characters)
    {
        foreach (var character in characters)
        {
            character.SetInputSortingLayer(_highlightLayerName);
            _inputEnabledCharacters.Add(character);
        }
    }

    public void EnableEnemyInputThroughHighlightOverlay(IEnumerable<CombatEnemy> enemies)
    {
        foreach (var enemy in enemies)
        {
            enemy.Hud.SetInputSortingLayer(_highlightLayerName, _enemyHudSortingOrderOffset);
            _inputEnabledEnemies.Add(enemy);
        }
    }

    public void DisableAllHighlights()
    {
        _highlightExclusionOverlay.EnableOverlay(false);
        foreach (var highlighter in _highlighted.Values) highlighter.DisableHighlight();
        _highlighted.Clear();
        foreach (var character in _inputEnabledCharacters) character.ResetInputSortingLayer();
        _inputEnabledCharacters.Clear();
        foreach (var enemy in _inputEnabledEnemies) enemy.Hud.ResetInputSortingLayer();
        _inputEnabledEnemies.Clear();
    }

    protected override void OnWake() => _highlightExclusionOverlay.Clicked += touch => ExclusionOverlayClicked?.Invoke(touch);

    /// <summary>What is lifted already stays as it is: it would remember the wrong place.</summary>
    void Highlight<T>(IEnumerable<T> targets, Func<T, TargetHighlighter> createHighlighter) where T : Component
    {
        if (!_highlightExclusionOverlay.OverlayEnabled) _highlightExclusionOverlay.EnableOverlay(true);
        foreach (var target in targets)
        {
            if (_highlighted.ContainsKey(target)) continue;
            var highlighter = createHighlighter(target);
            highlighter.EnableHighlight(_highlightLayerName);
            _highlighted.Add(target, highlighter);
        }
    }
}
