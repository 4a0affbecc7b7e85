namespace Corvel.UI;

/// <summary>Something that an ability brings upon heroes or foes, in the words of the battle.</summary>
public sealed record AbilityStateViewModel(string IconPath, string Title, string Text) : IViewModel;
