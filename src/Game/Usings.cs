global using Engine.Messaging;
global using Engine.Objects;
global using Engine.Timing;
