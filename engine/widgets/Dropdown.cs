namespace Corvel.Engine;

/// <summary>Shows one choice, and all of them in a list while it is open.</summary>
public sealed class Dropdown : Widget, IPointerClick
{
    readonly List<SceneObject> rows = [];
    int value;

    public List<string> Options { get; set; } = [];

    /// <summary>Shows the chosen one.</summary>
    public Text? Label { get; set; }

    /// <summary>Shown while the choices are open.</summary>
    public SceneObject? List { get; set; }

    /// <summary>Copied for every choice; it carries a button and a text.</summary>
    public SceneObject? RowTemplate { get; set; }

    public int Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            SetSilently(value);
            Changed?.Invoke(this.value);
        }
    }

    public event Action<int>? Changed;

    public bool IsOpen => rows.Count > 0;

    public void SetSilently(int next)
    {
        // Until it wakes, its options may still be read from a template.
        value = HasWoken ? Math.Clamp(next, 0, Math.Max(0, Options.Count - 1)) : next;
        if (Label is not null) Label.Value = value < Options.Count ? Options[value] : "";
    }

    public void Open()
    {
        if (IsOpen || List is null || RowTemplate is null || !CanAnswer) return;
        RowTemplate.SetActive(false);
        for (var i = 0; i < Options.Count; i++)
        {
            var choice = i;
            var row = RowTemplate.Copy(RowTemplate.Parent);
            row.SetActive(true);
            if (row.InChildren<Text>(includeInactive: true) is { } text) text.Value = Options[i];
            row.Get<Button>()?.Clicked.Add(() => Choose(choice));
            rows.Add(row);
        }
        List.SetActive(true);
    }

    public void Close()
    {
        foreach (var row in rows) row.Destroy();
        rows.Clear();
        List?.SetActive(false);
    }

    void IPointerClick.OnPointerClick(PointerEvent touch)
    {
        if (IsOpen) Close();
        else Open();
    }

    protected override void OnEnabled()
    {
        SetSilently(value);
        List?.SetActive(false);
    }

    protected override void OnDisabled() => Close();

    void Choose(int choice)
    {
        Close();
        Value = choice;
    }
}
