/*
 * Shows the icon and shortened strength of one effect, or a plus sign when its panel runs out of
 * places. Init binds it to an id and can be called again for another effect, while UpdateValues
 * changes only the strength. Which of the two roots is seen is set by ShowState and does not
 * depend on the strength.
 */
namespace Corvel.Battle.HUD;

/// <summary>The sign of one temporary effect with its strength.</summary>
public sealed class TemporaryEffectIndicator : Component, IReadOnlyTemporaryEffect
{
    [Inject] IAddressableResourceService _addressableResourceService = null!;
    [Inject] MetricPrefixFormatter _metricPrefixFormatter = null!;

    [Setting] SceneObject _activeStateRoot = null!;
    [Setting] SceneObject _plusSignStateRoot = null!;
    [Setting] Text _text = null!;
    [Setting] Image _image = null!;

    public TemporaryEffectId Id { get; private set; }

    public FixedPoint DisplayValue { get; private set; }

    /// <summary>
    /// A strength of 0 or less counts as ended, though the id stays.
    /// </summary>
    public bool IsActive => DisplayValue > 0;

    public void Init(TemporaryEffectId tmpEffectId, long displayValue)
    {
        Id = tmpEffectId;
        UpdateValues(displayValue);
        // Not awaited, so Init returns before the icon has to be there.
        _addressableResourceService.LoadIcon(_image, tmpEffectId).Forget();
    }

    public void UpdateValues(long displayValue)
    {
        DisplayValue = displayValue;
        _text.Value = _metricPrefixFormatter.Truncate3MainDigits(displayValue);
    }

    public void SetActiveState() => ShowState(plusSign: false);

    /// <summary>Says that there are more effects than fit.</summary>
    public void SetPlusSignState() => ShowState(plusSign: true);

    protected override void OnWake() => _image.RemoveSprite();

    protected override void OnDestroyed() => _addressableResourceService?.ReleaseSprite(_image);

    void ShowState(bool plusSign)
    {
        _activeStateRoot.SetActive(!plusSign);
        _plusSignStateRoot.SetActive(plusSign);
    }
}
