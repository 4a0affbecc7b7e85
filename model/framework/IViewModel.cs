namespace Corvel.Model;

/// <summary>Marks what screens can show and bind to.</summary>
public interface IViewModel;
