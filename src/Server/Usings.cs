global using Game.Account;
global using Game.Core;
global using Game.Data;
global using Game.Network;
