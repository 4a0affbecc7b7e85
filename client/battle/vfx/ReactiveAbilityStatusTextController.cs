namespace Corvel.Battle.Effects;

using System.Numerics;

/// <summary>Pops up over a fighter that answers to something with an ability.</summary>
public sealed class ReactiveAbilityStatusTextController : Component, INotifyInjection
{
    const int RenderOnTopIncrement = 100;

    [Inject] BattleAssetManager _assetManager = null!;

    [Setting] Text _text = null!;

    /// <summary>What draws the text.</summary>
    [Setting] Canvas _renderer = null!;
    [Setting] List<ParticleRenderer> _particleRenderers = [];
    [Setting] float _textScaleUpSequenceStartDelay = 0.3f;
    [Setting] float _textScaleUpSequenceSizeMultiplier = 1.5f;
    [Setting] float _textScaleUpSequenceDuration = 0.6f;
    [Setting] Ease _textScaleUpSequenceStartEase = Ease.OutBack;
    [Setting] Ease _textScaleUpSequenceEndEase = Ease.InCubic;
    int? _originalSortingOrder;

    public void OnDependencyInjectionCompleted()
    {
        _text.OwnMaterial();
        _text.SetFace(_assetManager.GetNormalGradient());
    }

    /// <summary>How long it is to be seen, with the moment before.</summary>
    public float Seconds => _textScaleUpSequenceStartDelay + _textScaleUpSequenceDuration;

    public void SetText(string text) => _text.Value = text;

    public void SetEnemyRowSortingLayer(int layerIndex)
    {
        var layer = $"EnemyRow{layerIndex}";
        // Counted from the first order: the text comes back from its pool again and again.
        _originalSortingOrder ??= _renderer.SortingOrder;
        (_renderer.SortingLayer, _renderer.SortingOrder) = (layer, _originalSortingOrder.Value + RenderOnTopIncrement);
        foreach (var renderer in _particleRenderers) renderer.SortingLayer = layer;
    }

    /// <summary>A cancelled text stays hidden, and nobody is told of an end.</summary>
    public async Task AnimateTextAsync(Action? onSequenceFinished, CancellationToken cancelToken)
    {
        _text.Owner.SetActive(false);
        await AsyncUtilities.WaitForSecondsAsync(_textScaleUpSequenceStartDelay, cancelToken);
        if (!IsAlive) return;
        _text.Owner.SetActive(true);
        Owner.LocalScale = Vector3.One;
        var (peak, half) = (Owner.LocalScale * (1.2f * _textScaleUpSequenceSizeMultiplier), _textScaleUpSequenceDuration / 2);
        var rise = Owner.ScaleTo(peak, half);
        var fall = Owner.ScaleTo(Owner.LocalScale, half);
        (rise.Ease, fall.Ease) = (_textScaleUpSequenceStartEase, _textScaleUpSequenceEndEase);
        new TweenSequence { Target = this }.Append(rise).Append(fall).OnComplete = () =>
        {
            onSequenceFinished?.Invoke();
            _text.Owner.SetActive(false);
        };
    }
}
