namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>A bubble that explains a temporary effect and points at its sign.</summary>
public sealed class TemporaryEffectTooltip : CommandContext
{
    [Inject] ILocalizationProvider? _localizationProvider;

    [Setting] Animator _animator = null!;
    [Setting] SceneObject _textPanel = null!;
    [Setting] Rectangle _arrow = null!;
    [Setting] Text _title = null!;
    [Setting] Text _description = null!;
    TemporaryEffectId? _currentEffectId;
    float _arrowHeightInWorldSpace;

    /// <summary>A second tap on the same sign closes the bubble.</summary>
    public void Toggle(TemporaryEffectId effectId, Vector3 worldPos)
    {
        if (_currentEffectId == effectId) Hide();
        else Show(effectId, worldPos);
    }

    public void Show(TemporaryEffectId effectId, Vector3 worldPos)
    {
        var texts = _localizationProvider ?? throw new ArgumentNullException(nameof(_localizationProvider));
        _currentEffectId = effectId;
        (_title.Value, _description.Value) = (effectId.GetTitle(texts), effectId.GetDescription(texts));
        _textPanel.WorldPosition = _textPanel.WorldPosition with { Y = worldPos.Y - _arrowHeightInWorldSpace };
        _arrow.Owner.WorldPosition = _arrow.Owner.WorldPosition with { X = worldPos.X };
        Owner.SetActive(true);
        _animator.SetBool("Show", true);
    }

    public void Hide()
    {
        _currentEffectId = null;
        _animator.SetBool("Show", false);
    }

    /// <summary>Called by the clip that hides the bubble.</summary>
    public void OnHiddenAnimated()
    {
        if (_currentEffectId is null) Owner.SetActive(false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Span<Vector3> corners = stackalloc Vector3[4];
        _arrow.GetWorldCorners(corners);
        _arrowHeightInWorldSpace = corners[1].Y - corners[0].Y;
        Hide();
    }
}
