namespace Corvel.UI;

/// <summary>How far something in a list has come. Other enumerations with these names, or those of rewards, do as well.</summary>
public enum RowState
{
    Open,

    /// <summary>It waits to be taken.</summary>
    Ready,

    Done,
}

/// <summary>Gives a row of a list the look of its state.</summary>
public sealed class RowStateBinding : BindingBase
{
    Image? _ground;

    public Text? Title { get; set; }

    public Text? Note { get; set; }

    /// <summary>They stand on the row itself: light with an outline at night, and plain ink on paper.</summary>
    public List<Text> Numbers { get; set; } = [];

    public List<RowLook> Looks { get; set; } = [];

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(Enum)];

    public override void Bind()
    {
        var state = GetValueFromDataContext<Enum>()?.ToString() ?? "";
        var look = Looks.Find(look => look.States.Split(' ').Contains(state))
            ?? throw new InvalidOperationException($"No look of {this.GetFullPathInHierarchy()} is for the state \"{state}\"");
        (_ground ??= this.GetRequired<Image>()).Sprite = look.Ground;
        Title?.Color = look.Title;
        Note?.Color = look.Note;
        foreach (var number in Numbers) (number.Color, number.Outline) = (look.Title, look.NumberOutline);
        Owner.GetOrAdd<CanvasGroup>().Alpha = look.Opacity;
    }
}

/// <summary>What a row looks like in some states.</summary>
[SettingGroup]
public sealed class RowLook
{
    /// <summary>Their names, with spaces between them.</summary>
    public string States { get; set; } = "";

    public Sprite? Ground { get; set; }
    public Color Title { get; set; } = Color.White;
    public Color Note { get; set; } = Color.White;

    /// <summary>None: that of their font.</summary>
    public float? NumberOutline { get; set; }

    public float Opacity { get; set; } = 1;
}
