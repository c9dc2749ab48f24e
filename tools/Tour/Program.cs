using Support;
using Support.Sounds;
using Support.Tours;

// Plays the stories of the test projects, to look at them (./dev tour) or to listen (./dev sounds --played).
Game.Startup.GameAssemblies.Load();
var listens = args is ["sounds", ..];
try
{
    return listens ? Listening.Run(args[1..], Story.All()) : Tour.Run(args[1..], Story.All());
}
catch (UsageException e)
{
    Console.Error.WriteLine($"{e.Message}\n./dev {(listens ? "sounds " + Listening.Usage : "tour " + Tour.Usage)}");
    return 2;
}
