namespace Themes.Nudges;

/// <summary>Lets the reels' presentation ask, after a win, whether it will be rewound.</summary>
public class RewindPostAward : OnPostAwardProcess;
