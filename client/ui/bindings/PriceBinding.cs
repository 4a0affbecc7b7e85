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

    public override void Bind()
    {
        _price = GetValueFromDataContext();
        if (IsMainAction) this.GetRequired<Button>().LooksOff = FindMissing().Count > 0;
    }

    public bool AllowsTouch()
    {
        if (FindMissing() is not [_, ..] missing) return true;
        AudioComponentBase.PlaySound("SFX_TooDear");
        var message = string.Join("\n", missing.Select(Explain));
        PopupController.ShowPopup("MessagePopup", _services, new MessagePopupData(_texts.Get("TooDear.Title"), message)).Forget();
        return false;
    }

    List<PriceItemViewModel> FindMissing() => [.. _functions.ToPrice(_price).Where(item => item.Missing > 0)];

    string Explain(PriceItemViewModel item) =>
        $"{_texts.Get("TooDear.Text", _texts.Get($"Item.Currency.Name.{item.DefinitionId}"), item.Missing)}\n{_texts.Get($"Item.Source.{item.DefinitionId}")}";
}
