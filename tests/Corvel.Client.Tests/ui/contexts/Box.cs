/*
 * Gives the binding tests a view model whose value can be of any type and can change while it is
 * shown.
 */
namespace Corvel.Client.Tests.UI.Binding;

using System.ComponentModel;

/// <summary>Holds one value of any type.</summary>
public sealed class Box : IViewModel, INotifyPropertyChanged
{
    public event PropertyChangedEventHandler? PropertyChanged;

    public object? Value
    {
        get;
        set
        {
            // Stored before the event, since listeners read it back. Setting an equal value raises
            // the event too.
            field = value;
            PropertyChanged?.Invoke(this, new(nameof(Value)));
        }
    }
}
