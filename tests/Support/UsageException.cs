namespace Support;

/// <summary>Wrong arguments: the message and the command's usage are printed.</summary>
public sealed class UsageException(string message) : Exception(message);
