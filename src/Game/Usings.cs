global using Engine.Messaging;
global using Engine.Objects;
global using Engine.Timing;
global using Game.Core;
global using Game.Platform;
global using Game.UI;
global using Game.UI.Displays;
global using Game.UI.Flights;
