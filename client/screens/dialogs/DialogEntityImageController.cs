namespace Corvel.UI;

/// <summary>A picture with a line below it.</summary>
public sealed class DialogEntityImageController : DialogEntityController;
