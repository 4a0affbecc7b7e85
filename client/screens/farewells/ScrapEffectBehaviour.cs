namespace Corvel.UI;

/// <summary>A card that fades in the light of its craft. It stands there again as soon as it shows somebody else.</summary>
public sealed class ScrapEffectBehaviour : BindingBase
{
    const float Duration = .5f;

    CanvasGroup? _group;
    float _left;

    /// <summary>Takes the colour of the craft.</summary>
    public Image ScrapEffect { get; set; } = null!;

    public SceneObject Card { get; set; } = null!;

    public InventoryItem? Character { get; private set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(PromotionCharacterInstanceViewModel)];

    public override void Bind()
    {
        Character = GetValueFromDataContext<PromotionCharacterInstanceViewModel>()?.Item;
        ResetEffect();
    }

    public void TriggerEffect(FactionColor faction)
    {
        ScrapEffect.Color = FactionVisualColors.GetVisualColor(faction);
        ScrapEffect.Owner.SetActive(true);
        _left = Duration;
    }

    protected override void OnUpdate()
    {
        if (_left <= 0) return;
        _left -= Time.Delta;
        Group.Alpha = Math.Clamp(_left / Duration, 0, 1);
        if (_left <= 0) ScrapEffect.Owner.SetActive(false);
    }

    void ResetEffect()
    {
        _left = 0;
        Group.Alpha = 1;
        ScrapEffect.Owner.SetActive(false);
    }

    CanvasGroup Group => _group ??= Card.GetOrAdd<CanvasGroup>();
}
