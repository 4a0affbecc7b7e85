/*
 * Supplies the view models and the converter that the binding tests read. Some changes raise
 * PropertyChanged and others are silent, and tests rely on the difference: Title and Wares
 * announce themselves, while Notice, Visitors and Keeper do not.
 */
namespace Corvel.Client.Tests.UI.Binding;

using System.ComponentModel;
using System.Runtime.CompilerServices;

/// <summary>A small shop to bind screens to.</summary>
public sealed class ShopWindow : IViewModel, INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    public string Title { get; set => Change(ref field, value); } = "Lamps";
    public string? Notice { get; set; }
    public int Visitors { get; set; }
    public Keeper Keeper { get; set; } = new();
    public List<Ware> Wares { get; set => Change(ref field, value); } = [];

    /// <summary>Counts how often it was read.</summary>
    [BindingUpdateInterval(.5f)]
    public string Clock => $"read {++reads}";
    /// <summary>
    /// Reading Clock changes it, so an extra read anywhere shifts the numbers that a test expects.
    /// </summary>
    int reads;

    public string Greet() => "nobody";
    public string Greet(string name) => $"hello {name}";

    /// <summary>
    /// The compiler fills in name from the calling setter. There is no comparison with the old
    /// value, so setting the same value again raises the event too.
    /// </summary>
    void Change<T>(ref T field, T value, [CallerMemberName] string name = "")
    {
        field = value;
        PropertyChanged?.Invoke(this, new(name));
    }
}

public sealed class Keeper : INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    /// <summary>
    /// Silent when set directly; Rename sets it and announces it.
    /// </summary>
    public string Name { get; set; } = "Odd";
    public Ware? Gift { get; set; }

    public void Rename(string name)
    {
        Name = name;
        PropertyChanged?.Invoke(this, new(nameof(Name)));
    }
}

public sealed record Ware(string Name, int Price) : IViewModel;

/// <summary>A converter that all screens share.</summary>
public sealed class PriceTags : IViewModel
{
    /// <summary>
    /// The overloads differ only in the parameter type, so the result shows which was chosen.
    /// </summary>
    public string Tag(int price) => $"{price} dust";
    public string Tag(string text) => $"\"{text}\"";
}
