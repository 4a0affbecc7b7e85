namespace Corvel.Engine;

using System.Numerics;
using System.Text;

/// <summary>A line or a block of text that the player writes.</summary>
public sealed class InputField : Widget, IPointerDown, IPointerClick, IDrag
{
    const float BlinkTime = .5f;

    string value = "";
    string composing = "";
    int caret, anchor;
    double lastChange;
    Image? caretImage, selectionImage;

    /// <summary>Shows what is written.</summary>
    public Text? Label { get; set; }

    /// <summary>Shown while nothing is written.</summary>
    public SceneObject? Placeholder { get; set; }

    public string Value
    {
        get => value;
        set
        {
            if (this.value == value) return;
            SetSilently(value);
            Changed?.Invoke(this.value);
        }
    }

    public ContentType Content { get; set; }

    /// <summary>0: no limit.</summary>
    public int MaxLength { get; set; }

    public bool Multiline { get; set; }

    public bool ReadOnly { get; set; }

    public bool IsFocused => Input.Focus == this;

    /// <summary>The sign before which the next letter is written.</summary>
    [NotCopied]
    public int Caret
    {
        get => caret;
        set => MoveCaret(Math.Clamp(value, 0, this.value.Length), false);
    }

    public event Action<string>? Changed;

    /// <summary>The player has left the field or pressed Enter.</summary>
    public event Action<string>? Ended;

    public event Action<string>? Submitted;

    public void SetSilently(string next)
    {
        value = MaxLength > 0 && next.Length > MaxLength ? next[..MaxLength] : next;
        caret = anchor = Math.Min(caret, value.Length);
        Show();
    }

    public void Focus()
    {
        if (CanAnswer) Input.Focus = this;
    }

    void IPointerDown.OnPointerDown(PointerEvent touch)
    {
        if (!CanAnswer) return;
        Focus();
        MoveCaret(SignAt(touch.Position), false);
    }

    void IPointerClick.OnPointerClick(PointerEvent touch) { }

    bool IDrag.Follows(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);

    void IDrag.OnDrag(PointerEvent touch)
    {
        if (IsFocused) MoveCaret(SignAt(touch.Position), true);
    }

    // --- From the keyboard ---

    /// <summary>Takes finished text from the keyboard or an input method.</summary>
    internal void Type(string text)
    {
        composing = "";
        if (!ReadOnly && CanAnswer) Insert(text);
    }

    /// <summary>Shows what an input method has not finished yet.</summary>
    internal void Compose(string text)
    {
        composing = text;
        Show();
    }

    /// <summary>False when the key means nothing to the field.</summary>
    internal bool Take(KeyPress press)
    {
        switch (press.Key)
        {
            case Key.Back: Input.Focus = null; return true;
            case Key.Enter when Multiline && !press.Control: Type("\n"); return true;
            case Key.Enter: Submit(); return true;
            case Key.Backspace: Erase(caret == anchor ? press.Control ? WordBefore() : Previous(caret) : caret); return true;
            case Key.Delete: Erase(caret == anchor ? Next(caret) : caret); return true;
            case Key.Left: MoveCaret(press.Control ? WordBefore() : Previous(caret), press.Shift); return true;
            case Key.Right: MoveCaret(Next(caret), press.Shift); return true;
            case Key.Home: MoveCaret(0, press.Shift); return true;
            case Key.End: MoveCaret(value.Length, press.Shift); return true;
            case Key.A when press.Control: (anchor, caret) = (0, value.Length); Show(); return true;
            case Key.C when press.Control: CopySelection(); return true;
            case Key.X when press.Control: CopySelection(); if (!ReadOnly) Insert(""); return true;
            case Key.V when press.Control: Type(Clipboard.Text); return true;
            default: return !press.Control && !press.Alt && press.Key is not (Key.Up or Key.Down or Key.PageUp or Key.PageDown or Key.Tab or >= Key.F1);
        }
    }

    internal void GainFocus()
    {
        lastChange = Time.UnscaledNow;
        Show();
    }

    internal void LoseFocus()
    {
        composing = "";
        anchor = caret;
        Show();
        Ended?.Invoke(value);
    }

    protected override void OnEnabled() => Show();

    protected override void OnDisabled()
    {
        if (IsFocused) Input.Focus = null;
    }

    protected override void OnLateUpdate()
    {
        if (caretImage is not null)
            caretImage.Enabled = IsFocused && (Time.UnscaledNow - lastChange) % (2 * BlinkTime) < BlinkTime;
        if (IsFocused) PlaceCaret();
    }

    void Submit()
    {
        Submitted?.Invoke(value);
        Input.Focus = null;
    }

    void Insert(string text)
    {
        var (start, end) = (Math.Min(caret, anchor), Math.Max(caret, anchor));
        var accepted = new StringBuilder();
        foreach (var sign in text)
            if (Accepts(sign)) accepted.Append(sign);
        if (MaxLength > 0)
            accepted.Length = Math.Min(accepted.Length, Math.Max(0, MaxLength - value.Length + end - start));
        if (accepted.Length == 0 && start == end) return;
        // Half of a pair of code units is no sign.
        if (accepted.Length > 0 && char.IsHighSurrogate(accepted[^1])) accepted.Length--;
        value = string.Concat(value.AsSpan(0, start), accepted.ToString(), value.AsSpan(end));
        caret = anchor = start + accepted.Length;
        Touched();
    }

    void Erase(int until)
    {
        if (ReadOnly) return;
        if (caret == anchor) anchor = until;
        Insert("");
    }

    void Touched()
    {
        lastChange = Time.UnscaledNow;
        Show();
        Changed?.Invoke(value);
    }

    bool Accepts(char sign) => Content switch
    {
        ContentType.Whole => char.IsAsciiDigit(sign) || sign == '-',
        ContentType.Decimal => char.IsAsciiDigit(sign) || sign is '-' or '.',
        ContentType.Letters => char.IsAsciiLetterOrDigit(sign),
        _ => !char.IsControl(sign) || Multiline && sign == '\n',
    };

    void CopySelection()
    {
        if (caret != anchor && Content != ContentType.Password)
            Clipboard.Text = value[Math.Min(caret, anchor)..Math.Max(caret, anchor)];
    }

    void MoveCaret(int next, bool select)
    {
        caret = next;
        if (!select) anchor = next;
        lastChange = Time.UnscaledNow;
        Show();
    }

    int Previous(int from) => from <= 0 ? 0 : from >= 2 && char.IsLowSurrogate(value[from - 1]) ? from - 2 : from - 1;

    int Next(int from) => from >= value.Length ? value.Length : char.IsHighSurrogate(value[from]) && from + 1 < value.Length ? from + 2 : from + 1;

    int WordBefore()
    {
        var place = caret;
        while (place > 0 && value[place - 1] == ' ') place--;
        while (place > 0 && value[place - 1] != ' ') place--;
        return place;
    }

    int SignAt(Vector2 screenPoint) =>
        Label is null || Owner.InParents<Canvas>() is not { } canvas ? value.Length : Math.Min(value.Length, Label.LaidOut.SignAt(Label.ToText(canvas.ToWorld(screenPoint))));

    // --- What is seen ---

    void Show()
    {
        Placeholder?.SetActive(value.Length == 0 && composing.Length == 0);
        if (Label is null) return;
        Label.Markup = false;
        var shown = value.Insert(caret, composing);
        Label.Value = Content == ContentType.Password ? new('•', shown.Length) : shown;
    }

    void PlaceCaret()
    {
        if (Label is null) return;
        caretImage ??= AddMark("Caret", Label.Color);
        selectionImage ??= AddMark("Selection", new(.25f, .6f, .65f, .4f));
        selectionImage.Enabled = caret != anchor;
        var place = Label.LaidOut.CaretAt(caret + composing.Length);
        PlaceMark(caretImage, place, 5);
        if (caret == anchor) return;
        var (from, to) = (Label.LaidOut.CaretAt(Math.Min(caret, anchor)), Label.LaidOut.CaretAt(Math.Max(caret, anchor)));
        PlaceMark(selectionImage, from, from.Y == to.Y ? to.X - from.X : 5);
    }

    void PlaceMark(Image mark, Vector2 place, float width)
    {
        var corner = Label!.Corner();
        var height = Label.LaidOut.Format.Size * 1.25f;
        mark.Rectangle.Size = new(width, height);
        mark.Rectangle.Pivot = new(0, 0);
        mark.Owner.LocalPosition = new(corner.X + place.X, -corner.Y - place.Y - height * .22f, 0);
    }

    Image AddMark(string name, Color color)
    {
        var image = SceneObject.Create(name, Label!.Owner).Add<Image>();
        (image.Color, image.IsTouchTarget) = (color, false);
        return image;
    }
}

/// <summary>What may be written in a field.</summary>
public enum ContentType { Any, Whole, Decimal, Letters, Password }
