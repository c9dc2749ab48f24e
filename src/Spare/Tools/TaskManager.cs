namespace Spare.Tools;

/// <summary>Marks a node that holds task views.</summary>
public sealed class TaskManager : Component;
