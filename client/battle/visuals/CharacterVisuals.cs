namespace Corvel.Common;

using System.Collections;

/// <summary>The whole figure of a hero, in battle when the ability strikes and on screens about the hero.</summary>
public sealed class CharacterVisuals : Component
{
    [Setting] float _flashTime = 0.5f;
    [Setting] Color _flashColor = Color.White;
    AnimationController? _animationController;
    Renderer[] _spriteRenderers = [];
    FigureMaterials _materials = null!;
    TweenSequence? _flash;

    /// <summary>Ends at the moment when the ability strikes.</summary>
    public async Task TriggerAbilityAsync()
    {
        SetSortingLayer(SortingLayers.Default);
        var hit = new TaskCompletionSource();
        _animationController!.TriggerAbility(hit.SetResult);
        // The first picture of the ability is not drawn yet: the figure would show in its old pose.
        await Loop.NextFrame();
        SetSortingLayer("HeroEffect");
        await hit.Task;
    }

    public TweenSequence AnimateMaterials(Color color, float time = float.PositiveInfinity) =>
        _materials.ToColor(FigureMaterials.FlashColor, color, float.IsPositiveInfinity(time) ? _flashTime : time);

    /// <summary>Begins anew while the last one is under way.</summary>
    public void RunFlash()
    {
        _flash?.Kill();
        _materials.SetColor(FigureMaterials.FlashColor, FigureMaterials.NoFlash);
        _flash = AnimateMaterials(_flashColor);
        _flash.OnComplete = () => _flash = AnimateMaterials(FigureMaterials.NoFlash);
    }

    public void CharacterPromoteSequence(Color promotionSequenceFirstColor, Color promotionSequenceSecondColor, float promotionEffectFlashTime)
    {
        _animationController!.TriggerAction();
        AnimateMaterials(promotionSequenceFirstColor, promotionEffectFlashTime).OnComplete = () =>
            AnimateMaterials(promotionSequenceSecondColor, promotionEffectFlashTime).OnComplete = () =>
                AnimateMaterials(FigureMaterials.NoFlash, promotionEffectFlashTime);
    }

    /// <summary>The hero steps out of a light.</summary>
    public void AnimateTeamSelectionFlash(Color color, float waitTime)
    {
        Show(false);
        Loop.StartRoutine(Owner, Appear());

        IEnumerator Appear()
        {
            yield return Wait.Seconds(waitTime);
            Show(true);
            AnimateMaterials(color, 0).OnComplete = () => AnimateMaterials(FigureMaterials.NoFlash);
        }
    }

    public void AnimateGachaFlash(Color color) => AnimateMaterials(color, 0.1f).OnComplete = () => AnimateMaterials(FigureMaterials.NoFlash);

    public void InitMaterials() => _materials = new(_spriteRenderers, Owner);

    protected override void OnWake()
    {
        _animationController = Get<AnimationController>();
        _spriteRenderers = [.. Owner.AllInChildren<Renderer>(includeInactive: true).Where(renderer => renderer is not ParticleRenderer)];
        InitMaterials();
    }

    void SetSortingLayer(string layer)
    {
        foreach (var renderer in _spriteRenderers) renderer.SortingLayer = layer;
    }

    void Show(bool visible)
    {
        foreach (var renderer in _spriteRenderers) renderer.Enabled = visible;
    }
}
