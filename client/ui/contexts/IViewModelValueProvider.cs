namespace Corvel.UI;

using System.ComponentModel;

/// <summary>Reads members by their names.</summary>
public interface IViewModelValueProvider
{
    /// <param name="path">Names joined by dots, such as "Player.Name"; the empty path is the source itself.</param>
    /// <param name="parameter">Given to an operation at the end or on the way that takes one.</param>
    /// <param name="container">Who tells of changes of the value: what holds the last member that was reached.</param>
    /// <returns>False when a member is missing, or when something on the way to the last one is.</returns>
    bool TryGetViewModelValue(
        object? sourceObject, string path, object? parameter, bool checkRepeatInterval,
        out object? value, out float repeatInterval, out INotifyPropertyChanged? container);
}
