namespace Corvel.Battle.HUD;

/// <summary>The bars of a fighter's health and mana, framed in the colours of its faction.</summary>
public class EntitySliderController : Component
{
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    [Setting] Slider _healthSlider = null!;
    [Setting] protected Slider _manaSlider = null!;
    [Setting] Image? _hudBackground;
    [Setting] List<Image> _sliderBackgrounds = [];
    Sprite? _backgroundSprite;
    Tween? _currentHealthSliderTween;

    public float HealthSliderValue => _healthSlider.Value;

    public float ManaSliderValue => _manaSlider.Value;

    public virtual void Init(EntityModel entity, FixedPoint health, int mana)
    {
        LoadFactionSpecificHudTextures(entity.Faction);
        _healthSlider.Owner.SetActive(entity.MaxHealth > 0);
        _healthSlider.Max = (float)entity.MaxHealth;
        _manaSlider.Owner.SetActive(entity.MaxMana > 0);
        _manaSlider.Max = entity.MaxMana;
        SetCurrentHealth((float)health);
        SetCurrentMana(mana);
    }

    /// <summary>Stops a change under way, which is not told of its end.</summary>
    public void SetCurrentHealth(float currentHealth)
    {
        _currentHealthSliderTween?.Kill();
        _currentHealthSliderTween = null;
        _healthSlider.Value = currentHealth;
    }

    /// <summary>Takes the place of a change under way: nobody could stop that one any more.</summary>
    public void AnimateHealthBarChange(float endValue, float duration, Action? onUpdate = null, Action? onComplete = null)
    {
        _currentHealthSliderTween?.Kill();
        _currentHealthSliderTween = _healthSlider.DoSlider(_healthSlider.Value, endValue, duration, onUpdate, onComplete);
    }

    public void PointAtMana()
    {
        if (!Tweens.IsChanging(_manaSlider.Owner)) _manaSlider.Owner.PunchScale(new(.12f, .8f, 0), .45f, swings: 3);
    }

    public void SetCurrentMana(float currentMana) => _manaSlider.Value = currentMana;

    public bool TryDecreaseCurrentManaTo(float resultingValue)
    {
        if (resultingValue >= _manaSlider.Value) return false;
        SetCurrentMana(resultingValue);
        return true;
    }

    public bool TryIncreaseCurrentManaTo(float resultingValue)
    {
        if (resultingValue <= _manaSlider.Value) return false;
        SetCurrentMana(resultingValue);
        return true;
    }

    public void AnimateManaBarChange(float endValue, float duration, Action? onUpdate = null, Action? onComplete = null) =>
        _manaSlider.DoSlider(_manaSlider.Value, endValue, duration, onUpdate, onComplete);

    public void LoadFactionSpecificHudTextures(FactionColor color) => LoadTexturesAsync(color).Forget();

    protected override void OnWake()
    {
        _hudBackground?.RemoveSprite();
        _hudBackground?.Enabled = false;
    }

    protected override void OnDestroyed()
    {
        _currentHealthSliderTween?.Kill();
        if (_hudBackground?.Sprite is { } frame)
        {
            _addressableResourceService.ReleaseResource(frame, this);
            _hudBackground.RemoveSprite();
        }
        if (_backgroundSprite is null) return;
        _addressableResourceService.ReleaseResource(_backgroundSprite, this);
        _backgroundSprite = null;
    }

    async Task LoadTexturesAsync(FactionColor color)
    {
        if (_hudBackground is not null)
        {
            _hudBackground.Sprite = await LoadAsync($"UI_Battle/Hud_Enemy_{color}");
            _hudBackground.Enabled = true;
        }
        if (_sliderBackgrounds.Count == 0) return;
        _backgroundSprite = await LoadAsync($"UI_Battle/Hud_Bar_Empty_{color}");
        foreach (var background in _sliderBackgrounds) background.Sprite = _backgroundSprite;
    }

    async Task<Sprite?> LoadAsync(string path) => (await _addressableResourceService.LoadResource<Sprite>(path, this, CancellationToken.None)).Asset;
}
