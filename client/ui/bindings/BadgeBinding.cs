namespace Corvel.UI;

using System.Globalization;

/// <summary>Shows its object while there is news: a yes, or a number above zero, which stands on it.</summary>
public sealed class BadgeBinding : BindingBase
{
    public Text? Number { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(bool), typeof(int), typeof(long)];

    public override void Bind()
    {
        var value = GetValueFromDataContext<object>();
        var count = value is bool ? 0 : Convert.ToInt64(value, CultureInfo.InvariantCulture);
        Owner.SetActive(value is true || count > 0);
        Number?.Value = count > 0 ? count.ToString(CultureInfo.InvariantCulture) : "";
    }
}
