namespace Corvel.UI;

/// <summary>Beside a button that costs something: whoever cannot pay is told what is missing and where it comes from.</summary>
public sealed class PriceBinding : BindingBase, ITouchGuard
{
    object? _price;

    [Inject] CommonBindingFunctions _functions = null!;
    [Inject] ILocalizationProvider _texts = null!;
    [Inject] IocContainer _services = null!;

    /// <summary>Gold is only what works: the main action turns grey, others show their price in red.</summary>
    public bool IsMainAction { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(object)];

    public bool IsTooDear => FindMissing().Count > 0;

    public override void Bind()
    {
        _price = GetValueFromDataContext();
        if (IsMainAction) this.GetRequired<Button>().LooksOff = IsTooDear;
    }

    public bool AllowsTouch()
    {
        if (FindMissing() is not [_, ..] missing) return true;
        PopupController.ShowPopup("MessagePopup", _services, Explain(missing, _texts)).Forget();
        return false;
    }

    /// <summary>What is missing of a price, and where each thing comes from.</summary>
    public static MessagePopupData Explain(IEnumerable<PriceItemViewModel> price, ILocalizationProvider texts) => new(
        texts.Get("TooDear.Title"),
        string.Join("\n", price.Where(item => item.Missing > 0).Select(item =>
            $"{texts.Get("TooDear.Text", texts.Get($"Item.Currency.Name.{item.DefinitionId}"), item.Missing)}\n{texts.Get($"Item.Source.{item.DefinitionId}")}")));

    List<PriceItemViewModel> FindMissing() => [.. _functions.ToPrice(_price).Where(item => item.Missing > 0)];
}
