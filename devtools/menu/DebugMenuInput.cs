namespace Orlend.Sdk.DebugMenu;

using System.Collections;
using System.Globalization;
using System.Reflection;

/// <summary>A form in the menu: a field for each parameter of a method, and a button that calls it.</summary>
public sealed class DebugMenuInput : Component
{
    const int MostChoices = 12;
    static readonly Color Right = new(.09f, .09f, .18f), Wrong = new(.8f, 0, 0);

    readonly List<Func<object?>> _values = [];
    readonly List<ParameterInfo> _parameters = [];
    readonly List<Text> _words = [];

    [Setting] Text _label = null!;
    [Setting] Text _error = null!;
    [Setting] Button _actionButton = null!;
    [Setting] SceneObject _textField = null!;
    [Setting] SceneObject _choiceField = null!;

    /// <summary>Raised with the arguments, once all of them fit.</summary>
    public event Action<object?[]>? Validated;

    public Button ActionButton => _actionButton;

    public string Title { set => _label.Value = value; }

    /// <summary>Looks at arguments that fit by themselves, and says by their places what is wrong with them.</summary>
    public Func<object?[], Dictionary<int, string>>? Validation { get; set; }

    /// <param name="choices">For parameters of a type of their own: the values and their texts.</param>
    public void AddInput(ParameterInfo parameter, IDictionary? choices)
    {
        var type = parameter.ParameterType;
        if (choices is null && type.IsEnum) choices = Enum.GetValues(type).Cast<object>().ToDictionary(value => value, value => value.ToString()!);
        if (choices is null && type == typeof(bool)) choices = new Dictionary<object, string> { [false] = "no", [true] = "yes" };
        if (choices is null && !IsPlain(type)) throw new InvalidOperationException($"{parameter.Member.Name} gives no choices for \"{parameter.Name}\"");
        _parameters.Add(parameter);
        _values.Add(choices is null ? AddText(parameter) : AddChoice(parameter, choices));
    }

    protected override void OnStart() => _actionButton.Clicked.Add(Submit);

    static bool IsPlain(Type type) => type == typeof(string) || type == typeof(int) || type == typeof(long) || type == typeof(float) || type == typeof(double);

    Func<object?> AddText(ParameterInfo parameter)
    {
        var place = AddField(_textField, parameter);
        var field = place.InChildren<InputField>(includeInactive: true)!;
        field.Content = parameter.ParameterType == typeof(string) ? ContentType.Any
            : parameter.ParameterType == typeof(int) || parameter.ParameterType == typeof(long) ? ContentType.Whole : ContentType.Decimal;
        field.Value = parameter.HasDefaultValue ? Convert.ToString(parameter.DefaultValue, CultureInfo.InvariantCulture) ?? "" : "";
        field.Changed += _ => Allow();
        _words.Add(field.Label!);
        return () => Convert.ChangeType(field.Value, parameter.ParameterType, CultureInfo.InvariantCulture);
    }

    /// <summary>What is typed above the choices leaves those that contain it.</summary>
    Func<object?> AddChoice(ParameterInfo parameter, IDictionary choices)
    {
        var place = AddField(_choiceField, parameter);
        var (list, filter) = (place.InChildren<Dropdown>(includeInactive: true)!, place.InChildren<InputField>(includeInactive: true)!);
        var texts = choices.Values.Cast<object>().Select(text => text.ToString()!).ToList();
        var keys = choices.Keys.Cast<object>().ToList();
        list.Options = [.. texts.Take(MostChoices)];
        var first = parameter.HasDefaultValue ? System.Math.Max(0, keys.IndexOf(parameter.DefaultValue!)) : 0;
        var chosen = texts.ElementAtOrDefault(first) ?? "";
        list.Label!.Value = chosen;
        list.Changed += Choose;
        filter.Owner.SetActive(texts.Count > MostChoices);
        filter.Changed += text =>
        {
            list.Close();
            list.Options = [.. texts.Where(choice => choice.Contains(text, StringComparison.OrdinalIgnoreCase)).Take(MostChoices)];
            list.SetSilently(0);
            Choose(0);
            list.Open();
        };
        _words.Add(list.Label);
        return () => texts.IndexOf(chosen) is >= 0 and var index ? keys[index] : throw new FormatException("nothing is chosen");

        void Choose(int index)
        {
            chosen = list.Options.ElementAtOrDefault(index) ?? "";
            Allow();
        }
    }

    SceneObject AddField(SceneObject template, ParameterInfo parameter)
    {
        var field = template.Copy(template.Parent);
        field.SetActive(true);
        field.Children.First(child => child.Name == "Label").Get<Text>()!.Value = parameter.Name!;
        return field;
    }

    void Allow()
    {
        _actionButton.Interactable = true;
        _error.Owner.SetActive(false);
    }

    void Submit()
    {
        var arguments = new object?[_values.Count];
        var failures = new List<string>();
        for (var i = 0; i < _values.Count; i++)
        {
            try
            {
                arguments[i] = _values[i]();
                _words[i].Color = Right;
            }
            catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
            {
                failures.Add($"{_parameters[i].Name}: expected {_parameters[i].ParameterType.Name}, {exception.Message}");
                _words[i].Color = Wrong;
            }
        }
        if (failures.Count == 0 && Validation is not null)
        {
            foreach (var (place, mistake) in Validation(arguments))
            {
                failures.Add($"{_parameters[place].Name}: {mistake}");
                _words[place].Color = Wrong;
            }
        }
        if (failures.Count == 0)
        {
            Validated?.Invoke(arguments);
            return;
        }
        _actionButton.Interactable = false;
        _error.Value = string.Join('\n', failures);
        _error.Owner.SetActive(true);
    }
}
