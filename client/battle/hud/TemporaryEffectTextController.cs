/*
 * Announces one event of a temporary effect in a text that a clip moves. InitText picks the
 * sentence by event, puts the effect's title into it, anchors it to the fighter and colours it as
 * good or bad news. ComeToRestAt may then place it elsewhere, and OnEnd passes the end of the clip
 * on to the caller. OnWake must have run before InitText, which restores the scale recorded there.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>Says which effect a fighter has just gained, used or lost.</summary>
public sealed class TemporaryEffectTextController : Component
{
    [Inject] ILocalizationProvider? _localizationProvider;
    [Inject] BattleAssetManager? _assetManager;

    [Setting] Text _mainText = null!;
    [Setting] AnchoringController _anchoringController = null!;
    [Setting] Color _positiveEffectUnderlayColor = Color.White;
    [Setting] Color _negativeEffectUnderlayColor = Color.White;
    [Setting] float _underlayColorMultiplier = 0.33f;

    /// <summary>How far the clip lifts the text, in units of the screen, and how long it is to be seen.</summary>
    [Setting] float _rise = 40;
    /// <summary>
    /// Only reported through Seconds; the text ends when OnEnd is called, not when this time is
    /// over.
    /// </summary>
    [Setting] float _seconds = 1.1f;
    Vector3 _scale;
    Action? _onEnd;

    public void InitText(TemporaryEffectId id, IEntityStructure targetEntity, EntityVfxManager.TemporaryEffectEvent eventType, Action onEnd)
    {
        // Both services are checked before anything is changed, and SetColor later relies on the
        // second one being there.
        var texts = _localizationProvider ?? throw new ArgumentNullException(nameof(_localizationProvider));
        _ = _assetManager ?? throw new ArgumentNullException(nameof(_assetManager));
        _onEnd = onEnd;
        _mainText.Value = texts.Get(FormatKeyOf(eventType), id.GetTitle(texts));
        Owner.LocalScale = _scale;
        _anchoringController.AnchorToEntity(targetEntity, attachTransformToAnchor: false);
        // To lose something harmful is good news.
        SetColor(eventType == EntityVfxManager.TemporaryEffectEvent.Removed ^ id.IsPositiveEffect());
    }

    /// <summary>
    /// For InitText the flag means good news: a harmful effect removed gives true ^ false = true, a
    /// helpful one removed gives true ^ true = false.
    /// </summary>
    public void SetColor(bool isPositiveEffect)
    {
        _mainText.SetFace(isPositiveEffect ? _assetManager!.GetPositiveTemporaryEffectGradient() : _assetManager!.GetNegativeTemporaryEffectGradient());
        _mainText.SetUnderlay(isPositiveEffect ? _positiveEffectUnderlayColor : _negativeEffectUnderlayColor, _underlayColorMultiplier);
    }

    public float Seconds => _seconds;

    /// <param name="worldPosition">Where the text stands when it has risen.</param>
    public void ComeToRestAt(Vector3 worldPosition)
    {
        Owner.WorldPosition = worldPosition;
        // Starts lower by the rise, so that the clip's lift ends at the given position: with 40,
        // it begins 40 local units below.
        Owner.LocalPosition -= new Vector3(0, _rise, 0);
    }

    /// <summary>Called by the clip that moves the text.</summary>
    public void OnEnd()
    {
        // Taken out first, so a repeated call is harmless and a callback set by a new InitText
        // survives.
        var end = _onEnd;
        _onEnd = null;
        end?.Invoke();
    }

    protected override void OnWake()
    {
        _mainText.OwnMaterial();
        _scale = Owner.LocalScale;
    }

    protected override void OnEnabled() => _mainText.Color = Color.White;

    /// <summary>
    /// Each event needs its own format key here; an unlisted one throws before the text is changed.
    /// </summary>
    static string FormatKeyOf(EntityVfxManager.TemporaryEffectEvent eventType) => eventType switch
    {
        EntityVfxManager.TemporaryEffectEvent.Added => "Battle.TemporaryEffect.Format.Added",
        EntityVfxManager.TemporaryEffectEvent.Merged => "Battle.TemporaryEffect.Format.Merged",
        EntityVfxManager.TemporaryEffectEvent.Activated => "Battle.TemporaryEffect.Format.Activated",
        EntityVfxManager.TemporaryEffectEvent.Removed => "Battle.TemporaryEffect.Format.Removed",
        _ => throw new ArgumentException($"Temporary event type {eventType} not recognized."),
    };
}
