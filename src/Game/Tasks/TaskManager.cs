namespace Game.Tasks;

/// <summary>Marks a node that holds task views.</summary>
public sealed class TaskManager : Component;
