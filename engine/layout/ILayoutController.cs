namespace Corvel.Engine;

/// <summary>Decides about the place or size of its own or its children's rectangles.</summary>
interface ILayoutController;
