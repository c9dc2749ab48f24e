using Support;
using Support.Sounds;
using Support.Tours;
using Support.Wear;

// Plays the stories of the test projects, to look at them (./dev tour), to listen (./dev sounds --played), or over a
// bad link (./dev monkey --stories).
Game.Startup.GameAssemblies.Load();
try
{
    return args[0] switch
    {
        "sounds" => Listening.Run(args[1..], Story.All()),
        "monkey" => BrokenLink.Run(args[1..], Story.All()),
        _ => Tour.Run(args[1..], Story.All()),
    };
}
catch (UsageException e)
{
    var usage = args[0] switch { "sounds" => Listening.Usage, "monkey" => BrokenLink.Usage, _ => Tour.Usage };
    Console.Error.WriteLine($"{e.Message}\n./dev {args[0]} {usage}");
    return 2;
}
