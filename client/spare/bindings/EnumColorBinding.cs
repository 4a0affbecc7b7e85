namespace Corvel.UI;

/// <summary>Colours a part of its object by the name of the value; a name without a colour changes nothing.</summary>
public abstract class EnumColorBinding<TGraphic> : BindingBase where TGraphic : Graphic
{
    public List<EnumColorBindingDefinition> BindingDefinition { get; set; } = [];

    /// <summary>None: the one of the own object.</summary>
    public TGraphic? Target { get; set; }

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Enum)];

    public override void Bind()
    {
        Target ??= this.GetRequired<TGraphic>();
        var name = GetValueFromDataContext<Enum>()?.ToString() ?? "";
        if (BindingDefinition.Find(definition => definition.EnumValue == name) is { } found) Target.Color = found.Color;
    }
}

public sealed class EnumImageColorBinding : EnumColorBinding<Image>;

public sealed class EnumTextColorBinding : EnumColorBinding<Text>;

/// <summary>The colour of a name.</summary>
[SettingGroup]
public sealed class EnumColorBindingDefinition
{
    public string EnumValue { get; set; } = "";
    public Color Color { get; set; } = Color.White;
}
