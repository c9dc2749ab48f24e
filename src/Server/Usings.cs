global using Game.Account;
global using Game.Core;
global using Game.Data;
global using Game.Network;
global using Server.Economy;
global using Server.Features;
global using Server.Live;
global using Server.Requests;
