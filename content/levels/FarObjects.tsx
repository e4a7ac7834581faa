<?xml version="1.0" encoding="utf-8"?>
<tileset name="FarObjects" tilewidth="64" tileheight="64" tilecount="32" columns="8">
  <image source="../tiled/FarObjects.png" trans="a4d65b" width="512" height="256" />
  <tile id="0"><properties><property name="prefab" value="Cocoon" /></properties></tile>
  <tile id="1"><properties><property name="prefab" value="WaxSeal" /></properties></tile>
  <tile id="2"><properties><property name="prefab" value="Whistle" /></properties></tile>
  <tile id="3"><properties><property name="prefab" value="RivedirCave_2" /></properties></tile>
  <tile id="4"><properties><property name="prefab" value="Ditto" /></properties></tile>
  <tile id="5"><properties><property name="prefab" value="Parrot" /></properties></tile>
  <tile id="6"><properties><property name="prefab" value="Cuckoo" /></properties></tile>
  <tile id="7"><properties><property name="prefab" value="MoonWell" /></properties></tile>
  <tile id="8"><properties><property name="prefab" value="Dewdrop" /></properties></tile>
  <tile id="9"><properties><property name="prefab" value="Draft_1" /></properties></tile>
  <tile id="10"><properties><property name="prefab" value="Draft_2" /></properties></tile>
  <tile id="11"><properties><property name="prefab" value="Letter" /></properties></tile>
</tileset>
