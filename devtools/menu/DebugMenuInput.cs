/*
 * Builds one field for each parameter it is given and turns what is entered into arguments.
 * AddInput makes a text field or a list of choices; ValidateInputFields then reads them all, lets
 * the validator judge values that converted, and either marks the mistakes or raises
 * OnInputValidated. A mistake locks the button until some field changes.
 */
namespace Orlend.Sdk.DebugMenu;

using System.Collections;
using System.Globalization;
using System.Reflection;

/// <summary>A form in the menu: a field for each parameter of a method, and a button that calls it.</summary>
public sealed class DebugMenuInput : Component
{
    const int MostChoices = 12;

    /// <summary>
    /// A field's place here is also its place in the arguments and its key among the mistakes, so
    /// fields must be added in the order of the parameters.
    /// </summary>
    readonly List<Field> _inputs = [];

    [Setting] Text _label = null!;
    [Setting] Button _actionButton = null!;
    [Setting] SceneObject _textField = null!;
    [Setting] SceneObject _choiceField = null!;

    /// <summary>Raised with the arguments, once all of them fit.</summary>
    public event Action<object?[]>? OnInputValidated;

    public Button ActionButton => _actionButton;

    public string Title { set => _label.Value = value; }

    /// <summary>Looks at arguments that fit by themselves.</summary>
    public InputValidationProviderInfo? ValidationProviderInfo { get; set; }

    /// <param name="choices">For parameters of a type of their own: the values and their texts.</param>
    public void AddInput(ParameterInfo parameter, IDictionary? choices)
    {
        var type = parameter.ParameterType;
        if (choices is null && type.IsEnum)
            choices = Enum.GetValues(type).Cast<object>().ToDictionary(value => value, value => value.ToString()!);
        if (choices is null && type == typeof(bool))
            choices = new Dictionary<object, string> { [false] = "no", [true] = "yes" };
        if (choices is null && !IsPlain(type))
            throw new InvalidOperationException($"{parameter.Member.Name} gives no choices for \"{parameter.Name}\"");
        _inputs.Add(choices is null ? AddText(parameter) : AddChoice(parameter, choices));
    }

    /// <summary>Says at each field what is wrong with it, or passes on the arguments.</summary>
    public void ValidateInputFields()
    {
        var arguments = new object?[_inputs.Count];
        var mistakes = new Dictionary<int, string>();
        for (var i = 0; i < _inputs.Count; i++)
        {
            // Each field is tried on its own, so one pass reports all that fail. Typing 3000000000
            // for an int overflows and is noted here, while a long takes it.
            try
            {
                arguments[i] = _inputs[i].Read();
            }
            catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
            {
                mistakes[i] = $"Invalid type, expected {_inputs[i].Parameter.ParameterType.FullName}, but current input is \"{_inputs[i].Status.Words.Value}\"";
            }
        }
        // The validator runs only when all values converted, so it never gets a half-filled array.
        // Its keys are places counted from 0, and a single entry holds back the call.
        IDictionary<int, string> found = mistakes.Count == 0 && ValidationProviderInfo is { } validation ? validation.Validate(arguments) : mistakes;
        for (var i = 0; i < _inputs.Count; i++) _inputs[i].Status.SetActive(found.ContainsKey(i), found.TryGetValue(i, out var mistake) ? mistake : "");
        _actionButton.Interactable = found.Count == 0;
        if (found.Count == 0) OnInputValidated?.Invoke(arguments);
    }

    protected override void OnStart() => _actionButton.Clicked.Add(ValidateInputFields);

    /// <summary>
    /// Types that can be read from typed text. Anything else that is neither an enum nor a bool
    /// needs choices from the caller, or AddInput throws.
    /// </summary>
    static bool IsPlain(Type type) => type == typeof(string) || type == typeof(int) || type == typeof(long) || type == typeof(float) || type == typeof(double);

    Field AddText(ParameterInfo parameter)
    {
        var place = AddField(_textField, parameter);
        var field = place.InChildren<InputField>(includeInactive: true)!;
        field.Content = parameter.ParameterType == typeof(string) ? ContentType.Any
            : parameter.ParameterType == typeof(int) || parameter.ParameterType == typeof(long) ? ContentType.Whole : ContentType.Decimal;
        // Written in the invariant culture because the reader below parses in it; a default of 1.5
        // could otherwise be misread where a comma is the decimal sign.
        field.Value = parameter.HasDefaultValue ? Convert.ToString(parameter.DefaultValue, CultureInfo.InvariantCulture) ?? "" : "";
        field.Changed += _ => Allow();
        return new(parameter, () => Convert.ChangeType(field.Value, parameter.ParameterType, CultureInfo.InvariantCulture), place.Get<DebugInputFieldStatus>()!);
    }

    /// <summary>What is typed above the choices leaves those that contain it.</summary>
    Field AddChoice(ParameterInfo parameter, IDictionary choices)
    {
        var place = AddField(_choiceField, parameter);
        var (list, filter) = (place.InChildren<Dropdown>(includeInactive: true)!, place.InChildren<InputField>(includeInactive: true)!);
        // Texts and keys run in parallel: the reader looks up the place of the chosen text and
        // takes the key at that place.
        var texts = choices.Values.Cast<object>().Select(text => text.ToString()!).ToList();
        var keys = choices.Keys.Cast<object>().ToList();
        var first = parameter.HasDefaultValue ? System.Math.Max(0, keys.IndexOf(parameter.DefaultValue!)) : 0;
        var chosen = texts.ElementAtOrDefault(first) ?? "";
        // Starts with the block of twelve that holds the default. For a default at place 15, 12
        // are skipped and option 3 is set; one that is not among the keys counts as place 0.
        list.Options = [.. texts.Skip(first / MostChoices * MostChoices).Take(MostChoices)];
        list.SetSilently(first % MostChoices);
        list.Changed += Choose;
        filter.Owner.SetActive(texts.Count > MostChoices);
        filter.Changed += text =>
        {
            list.Close();
            list.Options = [.. texts.Where(choice => choice.Contains(text, StringComparison.OrdinalIgnoreCase)).Take(MostChoices)];
            list.SetSilently(0);
            // Called by hand, as SetSilently raises no change. Without a hit the chosen text
            // becomes empty, and unless that is a choice, the reader throws and the field shows a
            // mistake.
            Choose(0);
            list.Open();
        };
        return new(parameter, () => texts.IndexOf(chosen) is >= 0 and var index ? keys[index] : throw new FormatException(), place.Get<DebugInputFieldStatus>()!);

        void Choose(int index)
        {
            // The text is kept, not the index, since the index counts within the filtered options
            // and not within the keys.
            chosen = list.Options.ElementAtOrDefault(index) ?? "";
            Allow();
        }
    }

    static SceneObject AddField(SceneObject template, ParameterInfo parameter)
    {
        var field = template.Copy(template.Parent);
        field.SetActive(true);
        field.InChildren<Text>()!.Value = parameter.Name!;
        return field;
    }

    /// <summary>Whoever changes something may try again.</summary>
    void Allow() => _actionButton.Interactable = true;

    sealed record Field(ParameterInfo Parameter, Func<object?> Read, DebugInputFieldStatus Status);
}

/// <summary>Says below a field of a form what is wrong with it.</summary>
public sealed class DebugInputFieldStatus : Component
{
    static readonly Color Right = new(.09f, .09f, .18f), Wrong = new(.8f, 0, 0);

    [Setting] Text _errorInfoText = null!;
    [Setting] SceneObject _errorContainer = null!;

    /// <summary>What the field shows.</summary>
    public Text Words { get; set; } = null!;

    /// <summary>
    /// Called for each field at every validation, so a call with false also clears what an earlier
    /// attempt showed.
    /// </summary>
    public void SetActive(bool active, string message)
    {
        _errorInfoText.Value = message;
        _errorContainer.SetActive(active);
        Words.Color = active ? Wrong : Right;
    }
}
